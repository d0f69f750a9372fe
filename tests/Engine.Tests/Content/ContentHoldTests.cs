/*
 * Checks how long loaded assets live, by watching them through weak references while two holds
 * take and release them. The constructor writes a lamp template that refers to a model, and a
 * bench without one. Weakly loads an asset without keeping it, and IsAlive collects garbage before
 * it looks, so an asset survives only if something else still refers to it.
 */
using System.Runtime.CompilerServices;

namespace Tumbleway.Engine.Tests;

public sealed class ContentHoldTests : EngineTest
{
    private const string Lamp = "Props/Lamp";
    private const string Bench = "Props/Bench";
    private const string LampModel = "Models/Props/Lamp";

    private readonly ContentHold screen = new();
    private readonly ContentHold run = new();

    public ContentHoldTests()
    {
        var model = Content.ReadBytes("Models/Pickups/Coin", ModelFile.Extension)!;
        WriteContent($"{LampModel}.glb", model);
        WriteContent($"{Lamp}.xml", $"""<Object><Model source="{LampModel}" /></Object>""");
        WriteContent($"{Bench}.xml", "<Object />");
    }

    [Fact]
    public void WhatTwoHoldStaysUntilBothLetGo()
    {
        var lamp = Weakly(() => screen.Load<Template>(Lamp));
        var model = Weakly(() => run.Load<ModelFile>(LampModel));
        Assert.True(lamp.IsAlive && model.IsAlive);

        screen.LetGo();
        // The lamp was held by the screen alone; the model is still held by the run.
        Assert.Equal((false, true), (IsAlive(lamp), IsAlive(model)));

        run.LetGo();
        Assert.False(IsAlive(model));
        Assert.NotNull(screen.Load<Template>(Lamp));
    }

    [Fact]
    public void WhatStandsInTheWorldIsNotReadTwice()
    {
        // The copy in the world keeps its model through Source, though the template's hold is
        // released.
        var model = Weakly(() => screen.Load<Template>(Lamp)!.Copy().Get<Model>()!.Source);
        screen.LetGo();

        Assert.True(IsAlive(model));
        Assert.Same(model.Target, run.Load<ModelFile>(LampModel));
    }

    [Fact]
    public void TheNextPageIsReadAheadAndTheFormerOneDropped()
    {
        screen.Keep<Template>(Lamp);
        WaitForReading();
        var lamp = Weakly(() => screen.Load<Template>(Lamp));

        // A new call of Keep replaces the former list. The missing path must not keep IsReady from
        // turning true.
        screen.Keep<Template>(Bench, "Props/Missing");
        WaitForReading();

        Assert.False(IsAlive(lamp));
        Assert.True(IsAlive(Weakly(() => screen.Load<Template>(Bench))));
        Assert.Null(screen.Load<Template>("Props/Missing"));
    }

    [Fact]
    public void WhatIsLoadedWithoutAHoldStaysForGood()
    {
        // The template is loaded without a hold and refers to the model, so the model outlives the
        // screen's hold too.
        var (lamp, model) = (Weakly(() => Template.Load(Lamp)), Weakly(() => screen.Load<ModelFile>(LampModel)));
        screen.LetGo();

        Assert.True(IsAlive(lamp) && IsAlive(model));
    }

    private static bool IsAlive(WeakReference asset)
    {
        GC.Collect();
        return asset.IsAlive;
    }

    // Inlined, it would leave the asset on the test's own stack.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Weakly(Func<object?> load) => new(load());

    /// <summary>
    /// SpinUntil returns false after the time limit, so reading that hangs fails the test.
    /// </summary>
    private void WaitForReading() => Assert.True(SpinWait.SpinUntil(() => screen.IsReady, TimeSpan.FromSeconds(20)));
}
