namespace Yorunami.Client;

/// <summary>An energy as "3/10", counting up as it recovers, with a button for more.</summary>
public class EnPanel : ListeningComponent
{
    private const long Slack = 200;

    [Wired] public Text label = null!;
    [Wired] public Button addBtn = null!;

    public EnManager.EnData? data { get; private set; }

    public virtual void EnValueChange(object?[] args)
    {
        if (args is [var changed, ..] && changed == data) RefreshSurTime();
    }

    public virtual void SetData(EnManager.EnType type)
    {
        data = EnManager.GetInstance().GetEn(type).Update();
        RefreshSurTime();
        addBtn.SetClickCall(ClickAddBtn);
    }

    public virtual void ClickAddBtn() { }

    protected override void OnCreated() => Listeners.Add(GlobalEventType.EnValueChange, EnValueChange);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TimeDelay.inst.Remove(RefreshSurTime);
    }

    // The wait is taken after the update: the one from before has just run out, and would show the next point late.
    private void RefreshSurTime()
    {
        if (IsGone || data is null) return;
        label.Value = $"{data.Update().curValue}/{data.maxValue}";
        if (data.surReciverTime <= 0) return;
        var next = GlobalManager.GetInstance().NowTotaMilillisecond + (long)(data.surReciverTime * 1000) + Slack;
        TimeDelay.inst.RestartAt(RefreshSurTime, next);
    }
}
