/*
 * Hands a clicked choice to the UIDropdown above it, which must exist, and switches the optional
 * highlight ChooseBg.
 */
namespace Yorunami.Client;

public class UIDropdownListButton : Component
{
    public int index;
    [Wired] public Text label = null!;
    public Image? ChooseBg;

    public string text { get => label.Value; set => label.Value = value; }

    public void OnClickEvent()
    {
        // Clears the highlight before the list closes, so that it isn't still there at the next
        // opening.
        OnMouseMoveOut();
        Owner.GetInParents<UIDropdown>()!.Choose(this);
    }

    public void OnMouseMoveIn() => ChooseBg?.Owner.SetActive(true);

    public void OnMouseMoveOut() => ChooseBg?.Owner.SetActive(false);

    protected override void OnCreated() => OnMouseMoveOut();
}
