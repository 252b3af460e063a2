namespace Yorunami.Client;

/// <summary>
/// A popup in which the player chooses the picture that others see of them. It is the default picture, or that of a character
/// whom the player has met in the story.
/// </summary>
public sealed class PlayerHeadSettingPanel : PopupView
{
    [Wired] public SceneObject headCont = null!;
    [Wired] public ScrollArea list = null!;
    [Wired] public Text count = null!;

    // The chosen picture.
    private RoleHeadItem? oldSelItem;

    // Whether the next choice closes the popup. The first choice doesn't: when the pictures are listed, the one that the player
    // has now is marked as chosen, without a tap.
    private bool isClose;

    protected override void OnOpening()
    {
        oldSelItem = null;
        isClose = false;
        cancelSound = true;
        ShowHeadList();
    }

    protected override void OnClosing()
    {
        if (oldSelItem == null) return;

        // The network controller sends the request, because this popup is removed before the reply comes. If the picture is still
        // the same, the request changes nothing.
        SceneConstant.networkController.Ask<ChangeRoleHeadApi>(request => request.Request(oldSelItem.Head));
    }

    // Some characters first appear in a quest, and others in the opening of a chapter. The player has to have come that far.
    private static bool IsMet(MNpcRole role) => StoryProgress.isCompleted(role) || StoryProgress.isChapterClicked(role);

    private void ShowHeadList()
    {
        ClearList();

        // A character can have several records with the same picture. It is enough to have met them by one of these.
        var characters = MasterDataManage.All<MNpcRole>().GroupBy(role => role.image_resource_name).ToList();
        var met = characters.FindAll(records => records.Any(IsMet)).ConvertAll(records => records.First());
        var strangers = characters.FindAll(records => !records.Any(IsMet)).ConvertAll(records => records.First());

        AddHeadItem(null, isOpen: true);
        foreach (var role in met) AddHeadItem(role, isOpen: true);
        foreach (var role in strangers) AddHeadItem(role, isOpen: false);
        count.Value = LanguageManager.Get("headCount", met.Count, met.Count + strangers.Count);
        list.ScrollToTop();
    }

    private void ClearList()
    {
        foreach (var entry in headCont.Children.ToList()) entry.DestroyNow();
    }

    private void AddHeadItem(MNpcRole? role, bool isOpen)
    {
        var head = ResoucesManage.LoadPrefab<RoleHeadItem>(PrefabPaths.SETTING_ROLE_HEAD_ITEM_PATH, headCont)!;
        head.Selected.Add(OnHeadSelected);
        head.SetData(role, isOpen);
    }

    private void OnHeadSelected(RoleHeadItem head) =>
        HandleAndPost(head, EngineEventType.ROLE_HEAD_SELECTED_EVENT, OnHeadSelEvent);

    private void OnHeadSelEvent(RoleHeadItem head)
    {
        if (oldSelItem != null) oldSelItem.CancelSel();
        oldSelItem = head;
        oldSelItem.EnterSel();
        if (isClose)
        {
            // The tap on the picture has already made a sound.
            cancelSound = false;
            Close();
        }

        isClose = true;
    }
}
