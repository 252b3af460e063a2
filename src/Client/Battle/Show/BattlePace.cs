namespace Yorunami.Client;

/// <summary>
/// How long things take in a battle, in seconds of battle time. The rules wait for these times and never for the picture, which
/// keeps to them too. So a battle takes as long without a picture, and changing the picture never changes who wins.
/// </summary>
public static class BattlePace
{
    public const float WaveTitle = 1.4f, BossWarning = 1.8f, CutIn = 1.4f;

    /// <summary>The shortest time for which the versus title stands. In a live match it then waits until all are ready.</summary>
    public const float VersusTitle = 2;

    public const float Fall = 1.2f;

    /// <summary>How long the winners cheer, and how long they take to line up for it after the last wave.</summary>
    public const float Cheer = 1.2f, LineUp = 0.5f;

    /// <summary>How long a unit takes to enter the stage, and how much later its neighbour starts.</summary>
    public const float Entry = 0.7f, EntryGap = 0.08f;

    /// <summary>How much later each further target of the same skill is hit.</summary>
    public const float HitGap = 0.05f;

    private const float LongestWaitForEffect = 3;

    // A unit's ordinary attack is a blow or a shot; its other skills are songs. Help is a song that doesn't attack.
    private static readonly ActionPace
        Blow = new(Hit: 0.78f, TurnsBack: 1.17f, Length: 1.25f),
        Shot = new(Hit: 1.07f, TurnsBack: 1.12f, Length: 1.13f),
        SongAtCloseQuarters = new(Hit: 0.93f, TurnsBack: 1.42f, Length: 1.8f),
        Song = new(Hit: 1.23f, TurnsBack: 1.93f, Length: 2.1f),
        Help = new(Hit: 1.3f, TurnsBack: 1.57f, Length: 2.2f),
        UnionSkill = new(Hit: 1.33f, TurnsBack: 2.1f, Length: 2.5f);

    /// <summary>The times of a union skill count from the end of its cut-in.</summary>
    public static ActionPace Of(SkillEmitter action)
    {
        // The times of the camera's path are in the tables. So they are the same if no picture is drawn.
        var camera = action.Item.cameraEffect?.Kind.GetMCameraPath();
        return WithoutCamera(action).UntilCameraIsBack(camera);
    }

    public static float TitleOf(BattleStageData? wave)
    {
        // A raid fight has only one wave, which gets no title.
        var title = BattleData.GetInstance().isRaid ? 0 : WaveTitle;
        var warning = wave is { HasWarning: true } ? BossWarning : 0;
        return title + warning;
    }

    public static float CheerAfter(bool isLastWave) => isLastWave ? LineUp + Cheer : Cheer;

    public static float Of(MEffect effect) => Math.Min(effect.delayTime + effect.lifeTime, LongestWaitForEffect);

    private static ActionPace WithoutCamera(SkillEmitter action)
    {
        if (action.IsUnionSkill) return UnionSkill;
        if (action.RunsUp) return action.IsSong ? SongAtCloseQuarters : Blow;
        if (!action.IsSong) return Shot;
        return action.Skill.skillType == ESkillType.ATTACK ? Song : Help;
    }
}
