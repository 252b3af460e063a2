namespace Yorunami.Client;

/// <summary>One line near the top: a passing hint, else what the battle waits for, else the skill being used.</summary>
public sealed class Prompt : Component
{
    private const float HintSeconds = 1.8f, FadePerSecond = 7, Insets = 72;
    private const float QuestsWithHint = 3, FirstHintSeconds = 5;
    private static readonly Vector2 BelowBossBar = new(-32, -58);

    [Wired] public AlphaGroup group = null!;
    [Wired] public Transform plate = null!;
    [Wired] public Text words = null!;

    private string hint = "";
    private double hintEnd;
    private (string Key, UnitLogic? Hero, string Line) written = ("", null, "");

    public void Say(string text, float seconds = HintSeconds) => (hint, hintEnd) = (text, Clock.UnscaledTime + seconds);

    // Nothing else tells a new player that the units themselves can be tapped.
    protected override void OnStarted()
    {
        var isBeginner = QuestProgress.All(isHard: false).Count(QuestProgress.IsCleared) < QuestsWithHint;
        if (isBeginner && QuestCaption.FoughtQuest is not null) Say(LanguageManager.Get("hudFirstHint"), FirstHintSeconds);
    }

    protected override void OnLateFrame()
    {
        var line = Clock.UnscaledTime < hintEnd ? hint : LineOf(BattleManage.GetInstance());
        group.Alpha = Math.Clamp(group.Alpha + (line is null ? -1 : 1) * FadePerSecond * Clock.UnscaledDelta, 0, 1);
        if (line is null || line == words.Value) return;
        words.Value = line;
        plate.Width = words.PreferredWidth + Insets;
        plate.AnchoredPosition = BattleData.GetInstance().isBossBattle ? BelowBossBar : Vector2.Zero;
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

    private string? LineOf(BattleManage? battle) => battle switch
    {
        { IsChoosingTarget: true } => LanguageManager.Get("hudChooseTarget"),
        { battleShow.Current: { IsOver: false, IsOrdinaryAttack: false } action } => action.Skill.name,
        not { Queue.isGameOver: false } => null,
        _ when battle.Queue.GetContextHero() is { } offered => About(offered, "hudChooseSkill"),
        _ when IdleHero(battle) is { } idle => About(idle, "hudWaitsForSkill"),
        _ => null,
    };

    private string About(UnitLogic hero, string key)
    {
        if (written.Key != key || written.Hero != hero) written = (key, hero, LanguageManager.Get(key, hero.unitData.name));
        return written.Line;
    }
}
