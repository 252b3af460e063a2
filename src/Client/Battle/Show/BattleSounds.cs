namespace Yorunami.Client;

public static class BattleSounds
{
    public const string Tap = "tap";
    public const string GetItem = "33_GetItem";
    public const string EnterBattle = "44_EnterBattle";
    public const string ArenaTitle = "58_hsbattle01";
    public const string Arrival = "55_Arrival_solo";
    public const string Elimination = "35_Elinination";
    public const string WaveStart = "31_BattleStart";
    public const string LastEnemyFalls = "59_bwclear";
    public const string Warning = "36_Warning";
    public const string BossAppears = "58_hsbattle02";
    public const string UnionChosen = "_32_Skill";
    public const string Union = SoundUtilName.COMBINATION_EFFECT_START_SOUND;
    public const string GaugeFull = "ap_max";
    public const string Countdown = "57_count";

    public const string RaidMusic = "raid";
    public const string VictoryMusic = SoundUtilName.WIN;
    public const string DefeatMusic = SoundUtilName.LOSE;
    public const string ResultMusic = "result";
    public const string NextTryMusic = "prepare";
    public const string ArenaMusic = SoundUtilName.BATTLE_ARENA;
    public const string BossMusic = SoundUtilName.BATTLE_BOSS;
    public const string QuestMusic = SoundUtilName.BATTLE;

    public static void Play(string? cue) => SoundControll.GetInstance().CreateSound(cue);

    /// <param name="cue">The name of the music, or null if the radio plays instead.</param>
    public static void StartMusic(string? cue)
    {
        StopBattleMusic();
        Play(cue);
    }

    /// <summary>Stops the music that was started last, whatever it is.</summary>
    public static void StopMusic() => SoundControll.GetInstance().StopMusic();

    /// <summary>Stops the music of battles only. The radio plays on.</summary>
    /// <param name="questCue">The music of the quest, which can have its own.</param>
    public static void StopBattleMusic(string questCue = QuestMusic)
    {
        foreach (var cue in new[] { ArenaMusic, BossMusic, questCue }) SoundControll.GetInstance().DeleteFromPlayinglist(cue);
    }
}
