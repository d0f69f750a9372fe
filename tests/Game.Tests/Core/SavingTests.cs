/*
 * Tests what reaches the disk and comes back: the scrambling of texts, the keys of an install, and
 * the journal behind Settings. Play stands for one session: it restarts the game, opens the
 * journal in the data folder and gives a new ItemManager to the test. One test starts
 * DoomedShopper as a process of its own and kills it to see what survives.
 */
using System.Diagnostics;

namespace Tumbleway.Game.Tests;

public class SavingTests : GameTest
{
    /// <summary>
    /// The lengths are those of 6 bits a character without padding: the last text has 3 + 3 + 1 = 7
    /// bytes in UTF-8, and its 56 bits need 10 characters.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("a", 2)]
    [InlineData("ab", 3)]
    [InlineData("abc", 4)]
    [InlineData("金币\n", 10)]
    public void TheScrambleIsPrintableAndReversible(string text, int length)
    {
        var scrambled = MD5Code.Encode(text);

        Assert.Equal(length, scrambled.Length);
        Assert.All(scrambled, character => Assert.InRange(character, '!', '~'));
        Assert.Equal(text, MD5Code.Decode(scrambled));
        Assert.NotNull(MD5Code.Decode(text));
    }

    [Fact]
    public void OnlyAnAbsentValueGivesTheDefault()
    {
        PlayerUtils.Save("word", "abc");
        PlayerUtils.Save("empty", "");
        PlayerUtils.Save("share", 0.1f);
        Settings.SetInt("plain", 3);

        // A value that is there but is no number reads as 0; the default 7 is for the absent one.
        Assert.Equal((7, 0, 0), (PlayerUtils.GetInt("absent", 7), PlayerUtils.GetInt("word", 7), PlayerUtils.GetInt("empty", 7)));
        Assert.Equal(("", 0.1f), (PlayerUtils.GetString("empty", "x"), PlayerUtils.GetFloat("share")));
        // Saved names are changed before they reach Settings, so neither side sees a plain name of
        // the other.
        Assert.False(PlayerUtils.HasKey("plain") || Settings.Has("word"));
    }

    [Fact]
    public void EachInstallHasKeysOfItsOwnAndKeepsThemWhateverBecomesOfItsId()
    {
        var key = PlayerUtils.GetKey("coins");
        PlayerUtils.Save("coins", 5);

        foreach (var damaged in new[] { "", "x" })
        {
            // The three copies of the id are damaged together, so none of them can restore the
            // others, and the key must still stay the same.
            Array.ForEach(["imei", "old_imei", "new_imei"], copy => Settings.SetString(copy, damaged));
            Restart();
            Assert.Equal((key, 5), (PlayerUtils.GetKey("coins"), PlayerUtils.GetInt("coins")));
        }

        Settings.Store = new SettingsStore();
        Assert.NotEqual(key, PlayerUtils.GetKey("coins"));
    }

    [Fact]
    public void WhatWasGrantedSpentAndUpgradedIsThereAfterARestart()
    {
        Play(items =>
        {
            items.AddItem(ItemID.Coin, 500);
            items.UseItem(ItemID.Coin, 150);
            items.AddItem(ItemID.Role1, 1);
            items.UpgradeItemTo(ItemID.Role1, 3);
            GameDataManager.setVal(G_DataType.Game_Level, 7);
        });

        Play(items =>
        {
            // 500 - 150 leaves 350 coins at level 1, and the one role is at level 3.
            Assert.Equal("2_350_1,100_1_3,", items.GetItemDataString());
            Assert.Equal(7, PlayerUtils.GetInt("last_game_level__"));
        });
    }

    [Fact]
    public void AKilledGameLosesNothingThatItHadFinishedSaving()
    {
        // The counts vary so that the kill meets journals of different lengths. The folder stays
        // the same, so later rounds continue from what earlier ones left.
        foreach (var changes in new[] { 1, 40, 700, 3, 2500 })
        {
            var start = new ProcessStartInfo("dotnet", [typeof(DoomedShopper).Assembly.Location, DoomedShopper.Word, Device.DataFolder]);
            start.RedirectStandardOutput = true;
            using var game = Process.Start(start)!;
            var told = Enumerable.Range(0, changes).Select(_ => game.StandardOutput.ReadLine()).ToList();
            game.Kill();
            game.WaitForExit();
            // What was printed before the kill may still wait in the pipe. The piece after the
            // last line break is dropped, since it is empty or cut off.
            told.AddRange(game.StandardOutput.ReadToEnd().Split('\n')[..^1]);
            var lastTold = int.Parse(told[^1]!);

            Play(items =>
            {
                // The kill can fall between the saving of a coin and the telling of it, hence the
                // one extra. Coins and diamonds must match because they are saved together.
                Assert.InRange(items.GetItem(ItemID.Coin).Count, lastTold, lastTold + 1);
                Assert.Equal(items.GetItem(ItemID.Coin).Count, items.GetItem(ItemID.Diamond).Count);
            });
        }
    }

    private static void Play(Action<ItemManager> session)
    {
        Restart();
        // The journal must be in place before the ItemManager is added, which reads its items from
        // it, and is closed at the end of the session so that the next one can open it.
        using var journal = SettingsJournal.Open(Device.DataFolder);
        Settings.Store = journal;
        session(new SceneObject().Add<ItemManager>());
    }
}
