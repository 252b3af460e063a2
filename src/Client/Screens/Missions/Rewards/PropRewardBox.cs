namespace Yorunami.Client;

/// <summary>
/// A popup that shows first which rewards the player has received, and then those for which they had no room. If the player has
/// reached a new rank, the home screen tells them after this popup.
/// </summary>
public sealed class PropRewardBox : PopupView
{
    private const float SecondsApart = 0.04f, PopSeconds = 0.25f;

    [Wired] public GridLayout ItemCont = null!;
    [Wired] public ScrollArea scroll = null!;
    [Wired] public Transform dialog = null!;
    [Wired] public Text desTxt = null!;
    [Wired] public SceneObject rays = null!;

    /// <summary>The dialog's height with one row of entries, and with more.</summary>
    public float lowHeight, fullHeight;

    private List<MailData> dataList = [], notReceiveList = [];
    private Step step;

    private enum Step { Received, Refused, Finished }

    public static void OpenFor(List<MailData> received, List<MailData> refused) =>
        InstantiateController.Open<PropRewardBox>(PrefabPaths.MYPAGE_PROPREWARD_BOX_PATH, box =>
        {
            box.dataList = received;
            box.notReceiveList = refused;
        });

    public override void Open()
    {
        base.Open();
        step = Step.Received;
        cancelSound = false;

        // Usually the popup about a new rank opens only after this box has closed. If that popup is open already, this box
        // closes with it.
        Listen(EngineEventType.BATTLE_RANK_UP_IMAGE_FILL_CALLBACK, RankUpAnimaComplete);
        ShowData();
        UiSound.Play("_09_Reward");
    }

    protected override void OnClosing()
    {
        // While isGetAll is true, the player isn't told of a new rank. Now they can be told.
        PresentBoxManager.GetInstance().isGetAll = false;
    }

    private void OnEnterBtnEvent()
    {
        UiSound.Tap();
        if (step == Step.Received) ShowNotReceiveData();
        else if (step == Step.Refused) ShowRankUpAnima();
    }

    private void RankUpAnimaComplete() => Close();

    private void ShowData()
    {
        if (dataList.Count == 0) ShowNotReceiveData();
        else ShowEntries(dataList, "liwuyijingjieshoule");
    }

    private void ShowNotReceiveData()
    {
        step = Step.Refused;
        if (notReceiveList.Count == 0) ShowRankUpAnima();
        else ShowEntries(notReceiveList, "chaoguokechiyoushangxianlinqushibai");
    }

    // Closes the popup. If the player has reached a new rank, the home screen then shows it.
    private void ShowRankUpAnima()
    {
        step = Step.Finished;
        Close();
        EngineEventManager.Post(EngineEventType.MYPAGE_CHECK_PLAYER_RANK_UP);
    }

    private void ShowEntries(List<MailData> entries, string captionKey)
    {
        // With a new subject, a second tap on the button doesn't skip the list that has only just appeared.
        Subject.Set(Owner, entries);
        desTxt.Value = LanguageManager.Get(captionKey);
        rays.SetActive(step == Step.Received);
        ClearPalel();
        ItemCont.Columns = Math.Min(entries.Count, (int)(ItemCont.Transform.Width / ItemCont.CellSize.X));
        dialog.Height = entries.Count > ItemCont.Columns ? fullHeight : lowHeight;
        entries.ForEach(AddItem);
        scroll.ScrollToTop();
    }

    private void ClearPalel() => GameUtilTool.ClearChild(ItemCont.Owner, isImmediate: true);

    private void AddItem(MailData data)
    {
        if (ResoucesManage.LoadPrefab<PropRewardItem>(PrefabPaths.MYPAGE_REWARDBOX_ITEM, ItemCont.Owner) is not { } entry) return;
        entry.SetData(data);
        entry.Transform.LocalScale = Vector3.Zero;
        entry.Transform.TweenScale(1, PopSeconds).Eased(Ease.OutBack).Delayed(SecondsApart * ItemCont.Owner.Children.Length);
    }
}
