namespace Yorunami.Engine;

/// <summary>A check box, a switch or, in a group, a radio button or a tab.</summary>
public class Toggle : Control, IClickHandler
{
    private bool isOn;

    public Toggle() => MergesDoubleClick = true;

    public Signal<bool> Changed { get; } = new();

    public SceneObject? OnMark { get; set; }
    public SceneObject? OffMark { get; set; }

    public bool IsOn { get => isOn; set => Switch(value, report: true); }

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Leave(this);
            field = value;
            field?.Join(this);
            if (IsReady && isOn) field?.SwitchOffAllBut(this, report: true);
        }
    }

    public void SetSilently(bool on) => Switch(on, report: false);

    public virtual void OnClick(PointerEvent pointer)
    {
        if (Interactable) IsOn = !IsOn;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowMarks();
    }

    protected override void OnDestroyed() => Group = null;

    private void Switch(bool on, bool report)
    {
        if (on == isOn) return;

        var mustStayOn = !on && IsReady && Group != null && Group.MustKeepOn(this);
        if (mustStayOn) return;

        isOn = on;

        // While a template still sets the values, there is nothing to report, and OnCreated shows the marks.
        if (!IsReady) return;
        ShowMarks();
        if (on && Group != null) Group.SwitchOffAllBut(this, report);
        if (report) Changed.Invoke(on);
    }

    private void ShowMarks()
    {
        if (OnMark != null) OnMark.SetActive(isOn);
        if (OffMark != null) OffMark.SetActive(!isOn);
    }
}
