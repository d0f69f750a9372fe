namespace Tumbleway.Game.Tests;

public sealed class FigureTests : GameTest
{
    private const string Clips = """<ClipPlayer clips="Models/Heroes/Clips" />""";

    [Fact]
    public void EveryHeroHasItsOwnClipsAndThoseOfTheRun()
    {
        foreach (var number in Enumerable.Range(1, 7))
        {
            var control = Dressed(number);
            Assert.True(control.GetAnimatorClipLength("Selected") > 0);
            Assert.Equal(0.5f, control.GetAnimatorClipLength("HighJump_Fall1"), 0.02f);
        }
    }

    [Fact]
    public void APulseIsSeenOnceAndDoesNotOutliveADeactivation()
    {
        var control = Dressed(1);
        control.playRoll();
        Assert.True(control.IsInterruptSlideDown());
        Step();
        Assert.False(control.IsInterruptSlideDown());
        Assert.True(control.HasTag("Move"));

        control.playHurt();
        control.Owner.Active = false;
        control.Owner.Active = true;
        Step();
        Assert.True(control.HasTag("Gait"));
    }

    [Fact]
    public void OnlyTheLaterOfTwoTriggersCounts()
    {
        var control = Dressed(1);
        control.playMissionSuccess(0);
        control.PlayStand();
        Step(3);

        Assert.True(control.IsInState("Stand"));
    }

    [Fact]
    public void AFigureWithNamedClipsReturnsToItsIdleAndGoesWhenItsLastClipEnds()
    {
        var figure = Make<HumansAnims>($"""
            {Clips}
            <HumansAnims humansState="Game" playID="11"><Idle_01 clip="Idle" /><Jump clip="Jump" /><Die clip="Dizzy" /></HumansAnims>
            """);
        Run(1);
        Assert.Equal("Idle", figure.Owner.Require<ClipPlayer>().Current!.Name);

        figure.PlayID = HumansAnims.DieId;
        Run(1.5f);
        Assert.Equal((true, false), (figure.HasDie, figure.Owner.Active));
    }

    [Fact]
    public void APaintedFaceFollowsTheFramesOfItsSecondIdle()
    {
        var face = Make<HumanFace>($"""
            {Clips}<HumanFace />
            <HumanFaceAnim totalFrame="10">
              <idle_01 clip="Idle" /><idle_02 clip="Roll" />
              <configs><config endFrame="4" eyeID="2" /><config startFrame="5" endFrame="9" eyeID="3" /></configs>
            </HumanFaceAnim>
            """);
        var eyes = new[] { 0.2f, 0.5f, 0.5f }.Select(seconds =>
        {
            Run(seconds);
            return face.EyeID;
        });

        Assert.Equal([2, 3, 0], [.. eyes]);
    }

    [Fact]
    public void AScriptedShakeVisitsItsPointsAndComesBack()
    {
        Master.GameState = GameState.Start;
        var shake = Make<SmoothShakeEffect>("""
            <SmoothShakeEffect shakeTarget="Lamp">
              <shakeList><shake loopTimer="1"><shakeAttributes>
                <move shakeDirect="Up" shakeOffset="1" shakeSpeed="2" /><move shakeDirect="Left" shakeOffset="1" shakeSpeed="2" />
              </shakeAttributes></shake></shakeList>
            </SmoothShakeEffect>
            <Object name="Lamp" />
            """);
        shake.ShowEffect(1);
        RunUntil(() => shake.shakeTarget.LocalPosition == Vector3.UnitY, limit: 1);
        Run(1);

        Assert.Equal(Vector3.Zero, shake.shakeTarget.LocalPosition);
    }

    [Fact]
    public void DropsCoverTheLensAndDry()
    {
        var drops = Make<CameraEffect>("""<Camera /><CameraEffectPlane cam="." /><CameraEffect camPlane="." />""");
        drops.CamEffect();
        Run(1.2f);
        Assert.True(drops.camPlane!.WaterDroplet!.Active);

        Run(0.3f);
        Assert.False(drops.camPlane.WaterDroplet.Active);
    }

    [Fact]
    public void ATriggerTakesTheShapeOfASkinnedMesh()
    {
        var body = Dressed(1).Owner.GetInChildren<SkinnedMeshRenderer>()!.Owner;
        body.Add<RealTimeMeshCollider>();
        Run(0.8f);

        Assert.InRange(body.Require<MeshShape>().Bounds.Size.Y, 2, 3.2f);
    }

    [Fact]
    public void MeshesOfOneNameAreMerged()
    {
        const string Post = """<Object name="Post"><MeshRenderer shape="Cube" /></Object>""";
        var tool = Make<CombineRoadMeshMaterialUtils>($"<CombineRoadMeshMaterialUtils />{Post}{Post}{Post}");
        tool.resetRoadChilds();

        Assert.Single(tool.Owner.GetAllInChildren<MeshRenderer>());
    }

    [Fact]
    public void AMergeKeepsMirroredFacesOutsideAndCanBeUndone()
    {
        var scenery = Make<CombineBuildMaterial>(
            """<CombineBuildMaterial combinePrefab="true" /><Object scale="-1 1 1"><MeshRenderer shape="Cube" /></Object>""");
        var (whole, part) = (scenery.Owner.Require<MeshRenderer>().Mesh!, scenery.Owner.Children[0].Require<MeshRenderer>());
        Assert.False(part.IsOn);
        Assert.All(Enumerable.Range(0, whole.VertexCount), i => Assert.True(Vector3.Dot(whole.Positions[i], whole.Normals[i]) > 0));

        scenery.ResetChildMaterial();
        Assert.True(part.IsOn);
    }

    [Fact]
    public void StillChildrenAreDrawnAsOneMeshForEachMaterial()
    {
        const string Post = """<Object><MeshRenderer shape="Cube" material="Materials/Toy" /></Object>""";
        var street = Make<StaticBatchingChildrens>($"<StaticBatchingChildrens />{Post}{Post}{Post.Replace("Toy", "Matt")}").Owner;

        Assert.Equal(2, street.GetAllInChildren<MeshRenderer>().Count(renderer => renderer.IsOn));
    }

    [Theory]
    [InlineData("playTouch")]
    [InlineData("playLevelUp")]
    [InlineData("playSelectRoleAni")]
    public void WhatPanelsSendByNameArrives(string message) => Assert.True(Dressed(1).Owner.Send(message, 0));

    [Fact]
    public void ADuelGivesTheModelALookOfItsOwn()
    {
        var model = Template.Require("Players/Prefab/PlayerPrefab").Copy().Require<PlayerModelController>();
        var body = Template.Require(WordConfig.PLAYER_MODEL_RESOURCE_PATH + 1).Copy(model.Owner).GetInChildren<Renderer>()!;
        var shared = body.Material;
        model.m_shaderTurnBased = "Unlit";
        model.Duel.SetShaderTurnbased();

        Assert.Equal(("Unlit", new Colour(1, 0, 0, 0), "Toy"), (body.Material.Shader, body.Material.Colour, shared.Shader));
    }

    private static T Make<T>(string content) where T : Component => Template.Parse($"<Object>{content}</Object>").Copy().Require<T>();

    private static AnimatorControl Dressed(int number)
    {
        var control = Template.Require(WordConfig.PLAYER_MODEL_RESOURCE_PATH + number).Copy().Add<AnimatorControl>();
        control.Init(Content.Load<StateMachine>("Players/Machines/Game"));
        return control;
    }
}
