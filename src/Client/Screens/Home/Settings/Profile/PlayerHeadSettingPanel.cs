namespace Yorunami.Client;

/// <summary>Chooses the player's head: the default picture, or somebody who has been met in the story.</summary>
public sealed class PlayerHeadSettingPanel : PopupView
{
    [Wired] public SceneObject headCont = null!;
    [Wired] public ScrollArea list = null!;
    [Wired] public Text count = null!;

    private RoleHeadItem? oldSelItem;

    // The present head selects itself, which must not close the panel: only the selection after the first does.
    private bool isClose;

    protected override void OnOpening()
    {
        (oldSelItem, isClose, cancelSound) = (null, false, true);
        ShowHeadList();
    }

    protected override void OnClosing()
    {
        if (oldSelItem != null)
        {
            SceneConstant.networkController.Ask<ChangeRoleHeadApi>(
                request => request.Request(oldSelItem.Head));
        }
    }

    private static bool IsMet(MNpcRole role) => StoryProgress.isCompleted(role) || StoryProgress.isChapterClicked(role);

    // A person may have several records, each with another way of meeting them.
    private void ShowHeadList()
    {
        ClearList();
        var people = MasterDataManage.All<MNpcRole>().GroupBy(role => role.image_resource_name)
            .ToLookup(records => records.Any(IsMet), records => records.First());
        AddHeadItem(null, isOpen: true);
        foreach (var role in people[true]) AddHeadItem(role, isOpen: true);
        foreach (var role in people[false]) AddHeadItem(role, isOpen: false);
        count.Value = LanguageManager.Get("headCount", people[true].Count(), people.Sum(group => group.Count()));
        list.ScrollTo(Axis.Vertical, 1);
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

    private void OnHeadSelected(RoleHeadItem head) => Decide(head, EngineEventType.ROLE_HEAD_SELECTED_EVENT, OnHeadSelEvent);

    private void OnHeadSelEvent(RoleHeadItem head)
    {
        if (oldSelItem != null) oldSelItem.CancelSel();
        oldSelItem = head;
        oldSelItem.EnterSel();
        if (isClose)
        {
            cancelSound = false;
            Close();
        }
        isClose = true;
    }
}
