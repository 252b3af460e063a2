namespace Yorunami.Client;

/// <summary>
/// Shows an energy of the player as "3/10", and a button that gets more of it. The number rises as the energy recovers.
/// </summary>
public abstract class EnPanel : ListeningComponent
{
    // The number is updated this many milliseconds after a point is due, so that the point is there for certain.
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

    public abstract void ClickAddBtn();

    protected override void OnCreated() => Listeners.Add(GlobalEventType.EnValueChange, EnValueChange);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TimeDelay.inst.Remove(RefreshSurTime);
    }

    private void RefreshSurTime()
    {
        if (IsGone || data is null) return;
        data.Update();
        label.Value = $"{data.curValue}/{data.maxValue}";
        if (data.surReciverTime <= 0) return;

        var next = GlobalManager.GetInstance().NowTotaMilillisecond + (long)(data.surReciverTime * 1000) + Slack;
        TimeDelay.inst.RestartAt(RefreshSurTime, next);
    }
}
