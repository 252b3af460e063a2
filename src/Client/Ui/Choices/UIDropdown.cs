/*
 * Opens and closes a list of choices, and reports the one picked. A UIDropdownListButton passes
 * itself to Choose, and ShowList alone sets isOpen, so that the flag, list, mark and background
 * size change together.
 */
namespace Yorunami.Client;

public class UIDropdown : Component
{
    /// <summary>The size of the list's background while the list is closed, and while it is open.</summary>
    public Vector2 initWH, openWH;

    [Wired] public Image listBg = null!;
    [Wired] public Text Label = null!;
    [Wired] public SceneObject childListCont = null!;
    public List<UIDropdownListButton> childBtnList = [];
    public SceneObject? openMark;

    public Signal<int> Chosen { get; } = new();

    public bool isOpen { get; private set; }

    public void OpenOrCloseListEvent() => ShowList(!isOpen);

    public void Choose(UIDropdownListButton choice)
    {
        Label.Value = choice.text;
        // This toggles, so it closes the list only if it is open. Listeners run afterwards and
        // already see the new state.
        OpenOrCloseListEvent();
        Chosen.Invoke(choice.index);
        EngineEventManager.Post(EngineEventType.UI_DROPDOWN_LIST_SELECTED_EVENT, choice);
    }

    protected override void OnCreated() => ShowList(false);

    protected override void OnStarted()
    {
        // A label that already has text is kept. The default sends no signal.
        if (childBtnList.Count > 0 && Label.Value == "") Label.Value = childBtnList[0].text;
    }

    private void ShowList(bool open)
    {
        isOpen = open;
        childListCont.SetActive(open);
        openMark?.SetActive(open);
        listBg.Transform.Size = open ? openWH : initWH;
    }
}
