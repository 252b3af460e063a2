namespace Yorunami.Client;

public class UIDropdownListButton : Component
{
    public int index;
    [Wired] public Text label = null!;

    /// <summary>The background that is shown while the pointer is over the entry.</summary>
    public Image? ChooseBg;

    public string text { get => label.Value; set => label.Value = value; }

    public void OnClickEvent()
    {
        OnMouseMoveOut();
        Owner.GetInParents<UIDropdown>()!.Choose(this);
    }

    public void OnMouseMoveIn() => ChooseBg?.Owner.SetActive(true);

    public void OnMouseMoveOut() => ChooseBg?.Owner.SetActive(false);

    protected override void OnCreated() => OnMouseMoveOut();
}
