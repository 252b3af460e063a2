namespace Yorunami.Client;

/// <summary>
/// Shows an effect of the loaded list, with the time of its first event and its life time, which can be edited. While the
/// effect is played, a slider shows how far it is.
/// </summary>
public sealed class EffParmPanel : Component
{
    private const float FramesPerSecond = 60;

    /// <summary>The effect's id, the kind of its first event, its name, and for how many seconds it has been played.</summary>
    [Wired] public Text idTxt = null!, valueTxt2 = null!, nameTxt = null!, timeTxt = null!;

    /// <summary>The fields for the time of the first event and for the life time, both in seconds.</summary>
    [Wired] public InputField valueText1 = null!, valueText3 = null!;
    [Wired] public Slider slider = null!;

    private MEffect data = null!;

    // How many frames the effect has been played, and how many it lasts.
    private float step, maxStep;
    private bool isPlay;

    // The part of the slider that one frame fills.
    private float stepValue => 1 / Math.Max(maxStep, 1);

    public MEffect GetData() => data;

    public void SetData(MEffect effect)
    {
        data = effect;
        maxStep = effect.lifeTime * FramesPerSecond;
        ShowValue();
    }

    public void ShowValue()
    {
        var first = data.eventEffectList.FirstOrDefault();
        var kind = first?.eventEffectType ?? EEventEffectType.UNKNOWN;
        idTxt.Value = $"{data.effectId}";
        nameTxt.Value = data.effectName;
        valueTxt2.Value = $"{kind}({(int)kind})";
        valueText1.Owner.SetActive(first is not null);
        valueText1.Text = first?.eventTime.General() ?? "";
        valueText3.Text = data.lifeTime.General();
    }

    /// <summary>
    /// Returns a copy of the effect with the typed times, or null if one of them is no number. From then on the slider follows
    /// the typed life time.
    /// </summary>
    public MEffect? GetNowEffData()
    {
        if (valueText3.Text.TypedFloat() is not { } lifeTime) return null;

        List<EventEffect> events = [.. data.eventEffectList];
        if (events is [var first, ..])
        {
            // As warnings, these values also appear in the terminal, which leaves out ordinary information.
            EngineLog.Warning("eventType:" + first.eventEffectType);
            if (valueText1.Text.TypedFloat() is not { } time) return null;
            EngineLog.Warning("新的事件执行时间:" + time.General());
            events[0] = first with { eventTime = time };
        }

        maxStep = lifeTime * FramesPerSecond;
        return data.With(events, lifeTime);
    }

    public void Play()
    {
        isPlay = true;
        slider.Value = 0;
        step = 0;
    }

    public void Stop() => isPlay = false;

    public void RefreshSlider()
    {
        slider.Value = step * stepValue;
        var milliseconds = MathF.Floor(step * 1000 / FramesPerSecond);
        timeTxt.Value = (milliseconds / 1000).General();
    }

    public void ResetEvent() => ShowValue();

    protected override void OnFrame()
    {
        if (!isPlay) return;

        step++;
        RefreshSlider();
        isPlay = step < maxStep;
    }
}
