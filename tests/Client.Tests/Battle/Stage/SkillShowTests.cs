/*
 * Checks the master tables and the effect book first, then plays one automatic battle and follows
 * a song from its cut-in to its blow. The table tests need only loaded data, while the last one
 * compares the running canvas, the current action and the shown effects at two moments.
 */
namespace Yorunami.Client.Tests;

public sealed class SkillShowTests : DrawnTest
{
    /// <summary>
    /// Applies to the sum over an effect's emitters: two emitters of 25 make 50 and fail, while
    /// exactly 40 passes.
    /// </summary>
    private const int MostSprites = 40;

    [Fact]
    public void NoTwoUnionSkillsLookAlike() =>
        Assert.Distinct(MasterDataManage.All<MUnionSkill>().Select(skill => skill.mEffectId));

    [Fact]
    public void EveryBuffHasAnEffect() => Assert.All(
        MasterDataManage.All<MAttachBuff>(),
        buff => Assert.NotNull(MasterDataManage.GetMasterData<MEffectList>(buff.mEffectId)));

    [Fact]
    public void NoEffectHasTooManySprites() => Assert.DoesNotContain(
        Resources.BuiltIn<EffectBook>("Figures/effects")!.Effects,
        effect => effect.Value.Emit.Sum(emitter => emitter.Count) > MostSprites);

    [Fact]
    public void ASongShowsItsSingerThenItsCallAndThenItsOwnBlow()
    {
        using var battle = Start(110305, level: 10, Homura, Suzuna).Begin();
        battle.Manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);

        var cutIn = BattleUIManage.Running.Get<DrawnCanvas>()!.blowCutIn;
        battle.Until(() => EffectsShown().Contains("bonfire-call"), seconds: 60);
        // The action and its targets are kept from the moment the call appears, so the later
        // checks concern this blow even if another action has become current.
        var action = battle.Manager.battleShow!.Current!;
        var targets = action.Targets;
        Assert.Equal((true, action.Skill.name), (cutIn.IsPlaying, cutIn.title.Value));
        Assert.All(targets, target => Assert.True(target.AwaitsHit));

        battle.Until(() => !targets.Any(target => target.AwaitsHit), seconds: 2);
        Assert.Equal(targets.Count, EffectsShown().Count(effect => effect == "bonfire"));
        Assert.False(cutIn.IsPlaying);
    }
}
