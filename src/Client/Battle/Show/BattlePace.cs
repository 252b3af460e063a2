namespace Yorunami.Client;

/// <summary>
/// How long each thing in a battle takes, in seconds of its time. The rules wait by this table alone, and the drawn stage keeps
/// to it: so a battle is as long unseen as it is seen, and no new picture changes who wins.
/// </summary>
public static class BattlePace
{
    /// <summary>In a live match the versus title goes as soon as all are ready, and this is the time to read it.</summary>
    public const float WaveTitle = 1.4f, BossWarning = 1.8f, VersusTitle = 2, CutIn = 1.4f;

    public const float Fall = 1.2f, Cheer = 1.2f, LineUp = 0.5f;

    /// <summary>The units of a side enter one after the other.</summary>
    public const float Entry = 0.7f, EntryGap = 0.08f;

    /// <summary>The targets of one blow are hit one after the other.</summary>
    public const float HitGap = 0.05f;

    private const float LongestEffect = 3;

    private static readonly ActionPace
        Blow = new(Hit: 0.78f, TurnsBack: 1.17f, Length: 1.25f),
        Shot = new(Hit: 1.07f, TurnsBack: 1.12f, Length: 1.13f),
        SongAtCloseQuarters = new(Hit: 0.93f, TurnsBack: 1.42f, Length: 1.8f),
        Song = new(Hit: 1.23f, TurnsBack: 1.93f, Length: 2.1f),
        Help = new(Hit: 1.3f, TurnsBack: 1.57f, Length: 2.2f),
        UnionSkill = new(Hit: 1.33f, TurnsBack: 2.1f, Length: 2.5f);

    /// <summary>Without the cut-in of a union skill.</summary>
    public static ActionPace Of(SkillEmitter action)
    {
        var pace = action.IsUnionSkill ? UnionSkill
            : action.RunsUp ? action.IsOrdinaryAttack ? Blow : SongAtCloseQuarters
            : action.IsOrdinaryAttack ? Shot
            : action.Skill.skillType == ESkillType.ATTACK ? Song : Help;
        return pace.With(action.Item.cameraEffect?.Kind.GetMCameraPath());
    }

    public static float TitleOf(BattleStageData? wave) =>
        (BattleData.GetInstance().isRaid ? 0 : WaveTitle) + (wave is { HasWarning: true } ? BossWarning : 0);

    public static float CheerAfter(bool isLastWave) => isLastWave ? LineUp + Cheer : Cheer;

    /// <summary>An effect of the tables that the battle waits for, which must not be an endless one.</summary>
    public static float Of(MEffect effect) => Math.Min(effect.delayTime + effect.lifeTime, LongestEffect);
}
