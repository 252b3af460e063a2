/*
 * Keeps a tab's selection only in the active state of imgSelected's object, so no separate flag
 * needs updating.
 */
namespace Yorunami.Client;

public class GameTab : Component
{
    [Wired] public Image imgSelected = null!;
    [Wired] public Text textSelected = null!;
    [Wired] public Text textNormal = null!;
    [Wired] public Button btn = null!;

    public bool isSelected { get => imgSelected.Owner.ActiveSelf; set => imgSelected.Owner.SetActive(value); }
}
