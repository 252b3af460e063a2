namespace Yorunami.Client;

/// <summary>
/// The line of text near the top of the battle. It shows a hint for some seconds, the name of the skill that is being used, or
/// what the player is to do.
/// </summary>
public sealed class Prompt : Component
{
    /// <summary>For how many seconds the hint about a new operation mode is shown if it has a second, smaller line.</summary>
    public const float SecondsWithNote = 4;

    private const float HintSeconds = 2.4f, FadePerSecond = 7, Insets = 72;
    private const float PlainHeight = 40, HeightWithNote = 62;
    private const float FirstHintSeconds = 6;
    private const int QuestsWithHint = 3;
    private static readonly Vector2 BelowBossBar = new(-32, -58), BelowTeamPanels = new(0, -74);

    [Wired] public AlphaGroup group = null!;
    [Wired] public Transform plate = null!;
    [Wired] public Text words = null!, note = null!;

    private Line hint, shown;
    private double hintEnd;

    // The last text about a hero. It is kept, so that a frame with the same text allocates nothing.
    private (string Key, UnitLogic? Hero, string Words) written = ("", null, "");

    private static string GoesOn => LanguageManager.Get("hudBattleGoesOn");

    // Explains why a side falls although nobody hits it.
    private static Line TimeUp => new(LanguageManager.Get("endingTimeUp"), LanguageManager.Get("hudTimeUpRule"));

    /// <summary>
    /// The cut-in that is shown in the same place as this line. While it plays, the line needn't name the skill. If the line has
    /// something else to say, the cut-in is hidden.
    /// </summary>
    public BlowCutIn? blowCutIn { get; set; }

    /// <summary>The notice that is shown in the same place as this line. The line waits until the notice is gone.</summary>
    public BoxNotice? boxNotice { get; set; }

    public void Say(string text, string note = "", float seconds = HintSeconds)
    {
        hint = new Line(text, note);
        hintEnd = Clock.UnscaledTime + seconds;
    }

    // In their first quests, players are told why the units fight by themselves and that they can be tapped.
    protected override void OnStarted()
    {
        var isBeginner = QuestProgress.All(isHard: false).Count(QuestProgress.IsCleared) < QuestsWithHint;
        var isGuided = TutorialBattleManage.Inst is { freeOp: false };
        var isQuest = QuestCaption.FoughtQuest is not null;
        if (isBeginner && isQuest && !isGuided)
            Say(LanguageManager.Get("hudSemiHint"), LanguageManager.Get("hudFirstHint"), FirstHintSeconds);
    }

    protected override void OnLateFrame()
    {
        var battle = BattleManage.GetInstance();
        var line = LineToShow(battle);
        var fade = FadePerSecond * Clock.UnscaledDelta;
        group.Alpha = Math.Clamp(line is null ? group.Alpha - fade : group.Alpha + fade, 0, 1);
        if (line is { } next)
        {
            blowCutIn?.Hide();
            if (next != shown) Write(next);
        }

        plate.AnchoredPosition = PlaceIn(battle?.battleData);
    }

    private static Vector2 PlaceIn(BattleData? battle)
    {
        if (battle is null) return Vector2.Zero;
        if (battle.isArena) return BelowTeamPanels;
        return battle.isBossBattle ? BelowBossBar : Vector2.Zero;
    }

    // The first hero who can't act although their energy bar is full, because the skill that the player has chosen for them isn't
    // ready yet.
    private static UnitLogic? IdleHero(BattleManage battle)
    {
        // A loop by position allocates nothing: this is asked in every frame.
        var heroes = battle.friendTroops.GetHeros();
        for (var i = 0; i < heroes.Count; i++)
        {
            if (heroes[i] is { AwaitedSkill: not null, mUnitLogic: { IsDead: false, IsEnergyFull: true } hero }) return hero;
        }

        return null;
    }

    private Line? LineToShow(BattleManage? battle)
    {
        if (battle is PVPBattleManage { IsDecidedByTime: true }) return TimeUp;
        if (boxNotice is { IsPlaying: true }) return null;
        return Clock.UnscaledTime < hintEnd ? hint : LineAbout(battle);
    }

    private Line? LineAbout(BattleManage? battle)
    {
        if (battle is null) return null;
        if (battle.IsChoosingTarget) return new Line(LanguageManager.Get("hudChooseTarget"), GoesOn);
        if (battle.battleShow?.Current is { IsOver: false, IsSong: true } action)
        {
            var isNamedByCutIn = blowCutIn is { IsPlaying: true };
            return isNamedByCutIn ? null : new Line(action.Skill.name);
        }

        var isGuided = battle is TutorialBattleManage { freeOp: false };
        if (isGuided || battle.Queue is not { } queue || queue.isGameOver) return null;

        if (queue.GetContextHero() is { } awaitingCommand)
            return new Line(AboutHero(awaitingCommand, "hudChooseSkill"), GoesOn);
        if (IdleHero(battle) is { } idle)
            return new Line(AboutHero(idle, "hudWaitsForSkill"), LanguageManager.Get("hudWaitsNote"));

        return null;
    }

    private string AboutHero(UnitLogic hero, string key)
    {
        if (written.Key != key || written.Hero != hero) written = (key, hero, LanguageManager.Get(key, hero.unitData.name));
        return written.Words;
    }

    private void Write(Line line)
    {
        shown = line;
        words.Value = line.Words;
        note.Value = line.Note;
        var width = Math.Max(words.PreferredWidth, note.PreferredWidth) + Insets;
        plate.Size = new Vector2(width, line.Note == "" ? PlainHeight : HeightWithNote);
    }

    private readonly record struct Line(string Words, string Note = "");
}
