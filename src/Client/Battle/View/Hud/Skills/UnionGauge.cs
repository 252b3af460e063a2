namespace Yorunami.Client;

/// <summary>
/// The gauge on the card of the union skills. It is an object beside the card and follows it, so that a guide can hide the gauge
/// alone.
/// </summary>
public sealed class UnionGauge : Component
{
    private const float FillPerSecond = 2.5f;

    [Wired] public BattleCombinedSkillItem card = null!;
    [Wired] public SceneObject bar = null!;
    [Wired] public Image gauge = null!;
    [Wired] public Text state = null!;
    [Wired] public Counter percent = null!;

    protected override void OnLateFrame()
    {
        var isCardShown = card.IsRunning;
        bar.SetActive(isCardShown);
        if (!isCardShown) return;
        Transform.Position = card.Transform.Position;
        Transform.LocalScale = card.Transform.LocalScale;
        gauge.Fill = Math.Min(card.Share, gauge.Fill + FillPerSecond * Clock.UnscaledDelta);
        state.Value = card.StateKey is { } key ? LanguageManager.Get(key) : "";
        percent.Enabled = state.Value == "";
        percent.Show((int)(card.Share * 100));
    }
}
