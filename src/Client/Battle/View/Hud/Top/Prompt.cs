namespace Yorunami.Client;

/// <summary>One line near the top: a passing hint, else what the battle waits for, else the skill being used.</summary>
public sealed class Prompt : Component
{
    private const float HintSeconds = 1.8f, FadePerSecond = 7, Insets = 72, BelowBossBar = 58;

    [Wired] public AlphaGroup group = null!;
    [Wired] public Transform plate = null!;
    [Wired] public Text words = null!;

    private string hint = "";
    private double hintEnd;

    public void Say(string text) => (hint, hintEnd) = (text, Clock.UnscaledTime + HintSeconds);

    protected override void OnLateFrame()
    {
        var line = Clock.UnscaledTime < hintEnd ? hint : LineOf(BattleManage.GetInstance());
        group.Alpha = Math.Clamp(group.Alpha + (line is null ? -1 : 1) * FadePerSecond * Clock.UnscaledDelta, 0, 1);
        if (line is null || line == words.Value) return;
        words.Value = line;
        plate.Width = words.PreferredWidth + Insets;
        plate.AnchoredPosition = new Vector2(0, BattleData.GetInstance() is { isBossBattle: true } ? -BelowBossBar : 0);
    }

    private static string? LineOf(BattleManage? battle) => battle switch
    {
        { IsChoosingTarget: true } => LanguageManager.Get("hudChooseTarget"),
        { battleShow.Current: { IsOver: false, IsOrdinaryAttack: false } action } => action.Skill.name,
        { Queue: { isGameOver: false } queue } when queue.GetContextHero() is not null => LanguageManager.Get("hudChooseSkill"),
        _ => null,
    };
}
