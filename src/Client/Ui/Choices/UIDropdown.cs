namespace Yorunami.Client;

/// <summary>A label that opens a list of choices.</summary>
public class UIDropdown : Component
{
    private const string SelectedEvent = EngineEventType.UI_DROPDOWN_LIST_SELECTED_EVENT;

    /// <summary>The sizes of the list's background, closed and open.</summary>
    public Vector2 initWH, openWH;

    [Wired] public Image listBg = null!;
    [Wired] public Text Label = null!;
    [Wired] public SceneObject childListCont = null!;
    public List<UIDropdownListButton> childBtnList = [];

    /// <summary>Active while the list is open.</summary>
    public SceneObject? openMark;

    /// <summary>Tells the index of the choice that the player has made.</summary>
    public Signal<int> Chosen { get; } = new();

    public bool isOpen { get; private set; }

    public void OpenOrCloseListEvent() => ShowList(!isOpen);

    protected override void OnCreated() => ShowList(false);

    protected override void OnStarted()
    {
        if (childBtnList.Count > 0 && Label.Value == "") Label.Value = childBtnList[0].text;
        EngineEventManager.GetInstance().AddEventListener(SelectedEvent, OnSelected);
    }

    protected override void OnDestroyed() => EngineEventManager.GetInstance().RemoveEventListener(SelectedEvent, OnSelected);

    private void ShowList(bool open)
    {
        isOpen = open;
        childListCont.SetActive(open);
        openMark?.SetActive(open);
        listBg.Transform.Size = open ? openWH : initWH;
    }

    // Every dropdown hears the buttons of all dropdowns.
    private void OnSelected(EngineEvent selected)
    {
        if (selected.eventParams is not UIDropdownListButton choice || !childBtnList.Contains(choice)) return;
        Label.Value = choice.text;
        OpenOrCloseListEvent();
        Chosen.Invoke(choice.index);
    }
}
