namespace Yorunami.Client;

/// <summary>A label that opens a list of choices.</summary>
public class UIDropdown : Component
{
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

    /// <summary>For the buttons of the list.</summary>
    public void Choose(UIDropdownListButton choice)
    {
        Label.Value = choice.text;
        OpenOrCloseListEvent();
        Chosen.Invoke(choice.index);
        EngineEventManager.Post(EngineEventType.UI_DROPDOWN_LIST_SELECTED_EVENT, choice);
    }

    protected override void OnCreated() => ShowList(false);

    protected override void OnStarted()
    {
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
