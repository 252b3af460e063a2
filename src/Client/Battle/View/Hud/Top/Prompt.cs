namespace Yorunami.Client;

/// <summary>A line near the top: a passing hint, else what the battle waits for, else the skill being used.</summary>
public sealed class Prompt : Component
{
    public const float SecondsWithNote = 4;

    private const float HintSeconds = 2.4f, FadePerSecond = 7, Insets = 72;
    private const float PlainHeight = 40, HeightWithNote = 62;
    private const float QuestsWithHint = 3, FirstHintSeconds = 6;
    private static readonly Vector2 BelowBossBar = new(-32, -58), BelowTeamPanels = new(0, -74);

    [Wired] public AlphaGroup group = null!;
    [Wired] public Transform plate = null!;
    [Wired] public Text words = null!, note = null!;

    private Line hint, shown;
    private double hintEnd;
    private (string Key, UnitLogic? Hero, string Words) written = ("", null, "");

    private static string GoesOn => LanguageManager.Get("hudBattleGoesOn");

    // A side is about to fall without a blow.
    private static Line TimeUp => new(LanguageManager.Get("endingTimeUp"), LanguageManager.Get("hudTimeUpRule"));

    /// <summary>Names the skill itself while it plays. It passes over this place: whatever else stands here ends it.</summary>
    public BlowCutIn? blowCutIn { get; set; }

    /// <summary>Stands here too, and only for a moment: the line comes back after it.</summary>
    public BoxNotice? boxNotice { get; set; }

    /// <param name="smallPrint">Stands below the text.</param>
    public void Say(string text, string smallPrint = "", float seconds = HintSeconds) =>
        (hint, hintEnd) = (new Line(text, smallPrint), Clock.UnscaledTime + seconds);

    // Nothing else tells a new player why the units fight by themselves, and that they can be tapped.
    protected override void OnStarted()
    {
        var isBeginner = QuestProgress.All(isHard: false).Count(QuestProgress.IsCleared) < QuestsWithHint;
        if (!isBeginner || QuestCaption.FoughtQuest is null || TutorialBattleManage.Inst is { freeOp: false }) return;
        Say(LanguageManager.Get("hudSemiHint"), LanguageManager.Get("hudFirstHint"), FirstHintSeconds);
    }

    protected override void OnLateFrame()
    {
        var battle = BattleManage.GetInstance();
        var line = battle is PVPBattleManage { IsDecidedByTime: true } ? TimeUp
            : boxNotice is { IsPlaying: true } ? null
            : Clock.UnscaledTime < hintEnd ? hint : LineOf(battle);
        group.Alpha = Math.Clamp(group.Alpha + (line is null ? -1 : 1) * FadePerSecond * Clock.UnscaledDelta, 0, 1);
        if (line is not null) blowCutIn?.Hide();
        if (line is { } next && next != shown) Write(next);
        plate.AnchoredPosition = PlaceIn(battle?.battleData);
    }

    private static Vector2 PlaceIn(BattleData? battle)
    {
        if (battle is null) return Vector2.Zero;
        if (battle.isArena) return BelowTeamPanels;
        return battle.isBossBattle ? BelowBossBar : Vector2.Zero;
    }

    private static UnitLogic? IdleHero(BattleManage battle)
    {
        var heroes = battle.friendTroops.GetHeros();
        for (var i = 0; i < heroes.Count; i++)
        {
            if (heroes[i] is { AwaitedSkill: not null, mUnitLogic: { IsDead: false, IsEnergyFull: true } hero }) return hero;
        }

        return null;
    }

    private Line? LineOf(BattleManage? battle) => battle switch
    {
        { IsChoosingTarget: true } => new Line(LanguageManager.Get("hudChooseTarget"), GoesOn),
        { battleShow.Current: { IsOver: false, IsOrdinaryAttack: false } action } =>
            blowCutIn is { IsPlaying: true } ? null : new Line(action.Skill.name),
        not { Queue.isGameOver: false } or TutorialBattleManage { freeOp: false } => null,
        _ when battle.Queue.GetContextHero() is { } offered => new Line(About(offered, "hudChooseSkill"), GoesOn),
        _ when IdleHero(battle) is { } idle => new Line(About(idle, "hudWaitsForSkill"), LanguageManager.Get("hudWaitsNote")),
        _ => null,
    };

    private string About(UnitLogic hero, string key)
    {
        if (written.Key != key || written.Hero != hero) written = (key, hero, LanguageManager.Get(key, hero.unitData.name));
        return written.Words;
    }

    private void Write(Line line)
    {
        (words.Value, note.Value) = shown = line;
        var width = Math.Max(words.PreferredWidth, note.PreferredWidth) + Insets;
        plate.Size = new Vector2(width, line.Note == "" ? PlainHeight : HeightWithNote);
    }

    private readonly record struct Line(string Words, string Note = "");
}
