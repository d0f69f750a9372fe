namespace Tumbleway.Game;

/// <summary>Kinds of pooled objects. Seven name whole pools, taken by id; most others are an index into the obstacle table.</summary>
public enum SpawnType
{
    Shikuai1, // rocks, 1 to 3
    Shikuai2,
    Shikuai3,
    Tiaotai, // springboard
    Gold,
    Gudingpxie, // resting crab
    Qiqiuzhadan, // balloon bomb
    Lansedaxiang, // blue elephant
    Xiaomatou, // small jetty
    Yidongeyu, // moving crocodile
    Gudingeyu, // resting crocodile
    Xiaohuangya, // yellow duckling
    Tiaochushuimianqingwa, // leaping frog
    Yuwang, // fishing net
    Shuilei, // mine
    Yuqun, // school of fish
    Fumu, // driftwood
    Xinbiao, // beacon
    Shandongyanshi1, // cave rocks, 1 and 2
    Shandongyanshi2,
    Shizhu1, // stone pillars, 1 and 2
    Shizhu2,
    Zhongrushi, // stalactite
    Gudingshirenyu, // resting piranha
    Daijiqingwa, // waiting frog
    Shirenhua1, // snapping flower
    Piaofumuban, // floating plank
    Haitun, // dolphin
    Shirenhua2, // second snapping flower
    ShaYuTou, // shark's head
    HaitunTou, // dolphin's head
    HuidongPanxie, // moving crab
    HuidongEyu, // lively crocodile
    YidongShirenyu, // moving piranha
    YidongShirenyuHong, // the same in red
    YidongShirenyuLan, // the same in blue
    Boss1, // pool: bosses
    上跳石头, // stone to jump over
    下滑单道木牌, // sign to roll under, one lane wide
    下滑双道木牌, // the same, two lanes
    下滑三道木牌, // the same, three lanes
    下滑树, // tree to roll under
    大渔网, // large net
    大石头1, // boulder
    大石头2, // second boulder
    小石头门, // small stone gate
    大石头门, // large stone gate
    木桶, // barrel
    加速带, // boost strip
    单道障碍树, // tree that blocks one lane
    单道上走树, // tree to run along
    三道下滑树, // tree to roll under, three lanes wide
    汉堡, // hamburger
    NPC小人, // little passer-by
    障碍物, // pool: obstacles
    收集物, // pool: collectibles
    道具, // pool: props
    Num,
    道具赛道具, // pool: props of the race
    小怪, // pool: enemies
    Fish,
    防守关障碍物, // pool: obstacles of defence levels
}
