namespace Yorunami.Client;

/// <summary>The cues that the battle's rules play themselves.</summary>
public static class BattleSounds
{
    public const string Tap = "tap";
    public const string GetItem = "33_GetItem";
    public const string EnterBattle = "44_EnterBattle";
    public const string ArenaMusic = "06_LIGHT-BATTLE_BATTLE";
    public const string BossMusic = "04_BATTLE_BOSS";

    private const string QuestMusic = "04_BATTLE_2";

    public static void Play(string? cue) => SoundControll.GetInstance().CreateSound(cue);

    public static void StartMusic(string? cue)
    {
        StopMusic(QuestMusic);
        Play(cue);
    }

    /// <summary>Fades the arena's and the boss's music out, and the quest's.</summary>
    public static void StopMusic(string questCue)
    {
        foreach (var cue in new[] { ArenaMusic, BossMusic, questCue })
        {
            SoundControll.GetInstance().DeleteFromPlayinglist(cue);
        }
    }
}
