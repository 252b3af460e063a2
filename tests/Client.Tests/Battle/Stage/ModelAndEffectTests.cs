/*
 * Checks effects and unit models by themselves, on scene objects made by the tests and without a
 * battle being played. Effect builds the record that CreateEffectAvatar needs, and NewModel makes
 * a model through UserModelManager. The callbacks write into the diary, whose order and times the
 * tests compare after running the host.
 */
namespace Yorunami.Client.Tests;

public sealed class ModelAndEffectTests : DrawnTest
{
    private readonly List<string> diary = [];

    [Fact]
    public void AnEffectAppearsAfterItsDelayAndReportsItsEventsAndItsEndOnce()
    {
        // The delay of 0.3 shifts everything: the event at 0.2 comes at 0.5, and the life of 0.5
        // ends at 0.8.
        var record = Effect("ef_hit-fire", "0.2,ATTACK,0.5,0.3");
        var target = new SceneObject("Target");
        EffectAvatar.CreateEffectAvatar(record, new Vector3(1, 2, 0), target, kind => diary.Add($"{kind} {Clock.Time:0.0}"));

        Host.Run(0.25);
        Assert.Null(target.GetInTree<ParticleEffect>());
        Host.Run(0.1);
        Assert.Equal(new Vector3(1.5f, 2, 0), target.GetInTree<ParticleEffect>()!.Transform.Position);
        Host.Run(2);
        Assert.Equal(["ATTACK 0.5", "FINISH 0.8"], diary);
        Assert.Empty(target.Children);
    }

    [Theory]
    [InlineData("ef_burn", "0", "FINISH")]
    [InlineData("ef_burn", "999999", "")]
    [InlineData("ef_missing", "5", "FINISH")]
    public void AnEffectThatGoesWithItsTargetEndsUnlessItIsEndless(string name, string lifeTime, string reported)
    {
        var target = new SceneObject("Target");
        EffectAvatar.CreateEffectAvatar(
            Effect(name, $"0,UNKNOWN,{lifeTime},0"), Vector3.Zero, target, kind => diary.Add($"{kind}"));
        Host.Run(3);
        // Nothing may be reported yet after 3 seconds, not even with a life time of 0, so it is
        // the loss of the target that ends that effect.
        Assert.Empty(diary);

        target.Destroy();
        Host.Run(10);
        Assert.Equal(reported, string.Concat(diary));
    }

    [Fact]
    public void AModelFitsAClipIntoAForcedTimeAndThenRestsAtItsOwnPace()
    {
        var model = NewModel();
        Assert.Equal(0.5f, model.PrivatePlay("Magic", 0.5f, () => diary.Add("started"), () => diary.Add($"{Clock.Time:0.0}")));
        Host.Run(2);

        Assert.Equal(["started", "0.5"], diary);
        Assert.Equal((FigureStates.Rest, 1), (model.Figure.Animator.CurrentState, model.Figure.Animator.Speed));
        // An unknown state gives -1 instead of a length.
        Assert.Equal(-1, model.PrivatePlay("Unknown", finished: () => diary.Add("never")));
    }

    [Fact]
    public void AStateRunsOnUnlessItsNameIsCleared()
    {
        var model = NewModel();
        model.PrivatePlay("Magic");
        Host.Run(0.5);
        model.PrivatePlay("Magic");
        // Playing the state that is already running doesn't start it again, so its time has gone
        // on from the first call.
        Assert.True(model.Figure.Animator.Time > 0.4f);

        // The model compares with this name. Once it is cleared, the same state counts as new and
        // starts at 0.
        model.oldStateName = "";
        model.PrivatePlay("Magic");
        Assert.Equal(0, model.Figure.Animator.Time);
    }

    [Fact]
    public void TheElementEffectReplacesWhatWasThere()
    {
        var slot = new SceneObject("Slot") { Layer = 3 };
        UserModelManager.InitUnitElementEffect(EElementalType.fire, slot, Vector3.Zero, Vector3.One);
        UserModelManager.InitUnitElementEffect(EElementalType.dark, slot, Vector3.Zero, Vector3.One);

        var effect = Assert.Single(slot.Children);
        // Only the second effect is left, and it has taken over the layer of its slot.
        Assert.Equal(("dark", 3), (effect.Get<ParticleEffect>()!.Palette, effect.Layer));
    }

    private static Unit3DModel NewModel()
    {
        var structure = MasterDataManage.Require<MUnitBase>(Minamo).structureData;
        return UserModelManager.InitUnitModel(new SceneObject("Slot"), structure, Vector3.Zero, Vector3.One, isUiModel: true)!;
    }

    // Makes the record of an effect.
    // times: The time of the effect's event, the event's kind, the effect's life time, and its delay.
    private static MEffect Effect(string name, string times)
    {
        // The row has 15 columns, of which times fills four. It must hold exactly four values, or
        // all columns after it would shift.
        using var row = new TableReader($"a,b,c,d,e,f,g,h,i,j,k,l,m,n,o\n1,{name},0,12,{times},,50,0,0,0,Effects/Battle,1\n");
        row.Read();
        var effect = new MEffect();
        effect.Decode(row);
        return effect;
    }
}
