namespace Yorunami.Client;

/// <summary>One effect of the loaded list: the time of its first event, its life time, and how much of that has passed.</summary>
public sealed class EffParmPanel : Component
{
    private const float FramesPerSecond = 60;

    [Wired] public Text idTxt = null!, valueTxt2 = null!, nameTxt = null!, timeTxt = null!;

    /// <summary>The first event's time, and the life time.</summary>
    [Wired] public InputField valueText1 = null!, valueText3 = null!;
    [Wired] public Slider slider = null!;

    private MEffect data = null!;
    private float step, maxStep;
    private bool isPlay;

    private float stepValue => 1 / Math.Max(maxStep, 1);

    public MEffect GetData() => data;

    public void SetData(MEffect effect)
    {
        (data, maxStep) = (effect, effect.lifeTime * FramesPerSecond);
        ShowValue();
    }

    public void ShowValue()
    {
        var first = data.eventEffectList.FirstOrDefault();
        var kind = first?.eventEffectType ?? EEventEffectType.UNKNOWN;
        (idTxt.Value, nameTxt.Value, valueTxt2.Value) = ($"{data.effectId}", data.effectName, $"{kind}({(int)kind})");
        valueText1.Owner.SetActive(first is not null);
        valueText1.Text = first?.eventTime.General() ?? "";
        valueText3.Text = data.lifeTime.General();
    }

    /// <summary>A copy of the effect with the typed times; none while one of them is no number.</summary>
    public MEffect? GetNowEffData()
    {
        if (valueText3.Text.TypedFloat() is not { } lifeTime) return null;

        List<EventEffect> events = [.. data.eventEffectList];
        if (events is [var first, ..])
        {
            EngineLog.Warning("eventType:" + first.eventEffectType);
            if (valueText1.Text.TypedFloat() is not { } time) return null;
            EngineLog.Warning("新的事件执行时间:" + time.General());
            events[0] = first with { eventTime = time };
        }

        var copy = new MEffect();
        copy.CopyTo(data, events);
        (copy.lifeTime, maxStep) = (lifeTime, lifeTime * FramesPerSecond);
        return copy;
    }

    public void Play() => (isPlay, slider.Value, step) = (true, 0, 0);

    public void Stop() => isPlay = false;

    public void RefreshSlider() =>
        (slider.Value, timeTxt.Value) = (step * stepValue, (MathF.Floor(step * 1000 / FramesPerSecond) / 1000).General());

    public void ResetEvent() => ShowValue();

    protected override void OnFrame()
    {
        if (!isPlay) return;

        step++;
        RefreshSlider();
        isPlay = step < maxStep;
    }
}
