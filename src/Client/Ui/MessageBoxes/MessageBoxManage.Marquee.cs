namespace Yorunami.Client;

public sealed partial class MessageBoxManage
{
    private const float ScreenFoot = -320;

    public NoticeScroll? ScrollText { get; private set; }

    /// <summary>Shows a notice about maintenance, and fetches the document that says when it is.</summary>
    public void showSrollText(string text)
    {
        // This removes an earlier notice that may still be shown.
        ScrollComplete();
        ScrollText = ResoucesManage.LoadPrefab<NoticeScroll>(PrefabPaths.NOTICE_SCROLL_PATH, SceneConstant.sceneController.Owner);
        if (ScrollText != null)
        {
            ScrollText.text = $"{LanguageManager.Get("yunyingtongzhi")}:<size=20><color=#F5FF00FF>{text}</color></size>";
            ScrollText.Transform.LocalPosition = new Vector3(-ScrollText.thisRT.Width / 2, ScreenFoot, 0);
            ScrollText.completeCallBack = ScrollComplete;
            ScrollText.startMove();
        }

        SceneConstant.routineHost.StartRoutine(FetchMaintenance());
    }

    private void ScrollComplete()
    {
        if (ScrollText != null) ScrollText.Owner.Destroy();
    }

    private static IEnumerable<Wait> FetchMaintenance()
    {
        using var request = MaintenanceDocument.Request();
        yield return Wait.For(request);
        MaintenanceDocument.TryApply(request);
    }
}
