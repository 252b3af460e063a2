namespace Yorunami.Client;

/// <summary>Downloads a list of files, two at a time, and first asks once whether the story voices are wanted.</summary>
public sealed class DownLoadManager : Component
{
    private const int downloadlimit = 2, BitsOfMebibyte = 20;

    private readonly List<Download> m_downLoadArray = [];
    private readonly List<DownloadFileInfo> mDownloadFileInfoList = [];
    private int totalSize, finishSize;
    private long totalSizeBM;
    private bool isStart;

    public Action? downloadFinishFunc { get; set; }

    /// <summary>Gets the percentage of complete files and the text "finished/total".</summary>
    public Action<int, string>? downloadProgress { get; set; }

    /// <summary>What the question is about.</summary>
    public ResourceType filterType { get; set; } = ResourceType.NovraVoice;

    public void AddDownloadFileInfo(DownloadFileInfo file)
    {
        mDownloadFileInfoList.Add(file);
        totalSizeBM += file.size;
    }

    /// <summary>The list is complete. The first file starts once the question is out of the way.</summary>
    public void StartDownLoad() => isStart = false;

    /// <summary>Drops the waiting files of a type, but for the forced ones.</summary>
    public void RemoveDownloadFileInfo(ResourceType type)
    {
        mDownloadFileInfoList.RemoveAll(file => file.resourceType == type && !file.forced);
        totalSize = mDownloadFileInfoList.Count;
    }

    protected override void OnStarted()
    {
        totalSize = mDownloadFileInfoList.Count;
        RefreshProgress();
        StartRoutine(TipSound());
    }

    // Late, so that a task which ended in this frame gives up its place at once.
    protected override void OnLateFrame()
    {
        if (!isStart) return;
        DropFinishedTask();
        if (mDownloadFileInfoList.Count > 0 && m_downLoadArray.Count < downloadlimit) StartNextTask();
        if (mDownloadFileInfoList.Count > 0 || finishSize != totalSize) return;
        EngineLog.Guard(downloadFinishFunc, this);
        Destroy();
    }

    protected override void OnDestroyed()
    {
        foreach (var task in m_downLoadArray) task.DestroyNow();
    }

    private IEnumerable<Wait> TipSound()
    {
        if (!ResFileVersionInfoManage.IsSetDownloadNovraSound() && mDownloadFileInfoList.Count > 0)
        {
            yield return Wait.Seconds(0.1f);
            var voiceSize = mDownloadFileInfoList.Where(file => file.resourceType == filterType && !file.forced)
                .Sum(file => (long)file.size);
            if (voiceSize > 0 && Ask(voiceSize)) yield break;
        }
        isStart = true;
    }

    private bool Ask(long voiceSize)
    {
        // Among the system dialogs, since the loading screen covers the ordinary views.
        var msgBox = InstantiateController.GetInstance()
            .InstantiateStackView<AbPreLoadPopup>(PrefabPaths.AB_LOADLEVEL_POPUP, parent: SceneConstant.systemDlgCont);
        if (msgBox == null) return false;
        msgBox.SetData(totalSizeBM >> BitsOfMebibyte, (totalSizeBM - voiceSize) >> BitsOfMebibyte, OnAnswer);
        msgBox.Open();
        if (TutorialViewController.isTutorial) TutorialViewController.Inst.CloseTutorialView();
        return true;
    }

    private void OnAnswer(int answer)
    {
        var wantsVoices = answer == AbPreLoadPopup.WithVoices;
        ResFileVersionInfoManage.SetDownloadNovraSound(wantsVoices);
        if (!wantsVoices)
        {
            RemoveDownloadFileInfo(filterType);
            RefreshProgress();
        }
        AssetPool.DisposeWithObjects(ResourceType.Units, ResourceType.UnitAnimations, ResourceType.Maps, ResourceType.Effects);
        isStart = true;
        if (ServiceConfigUtil.env != DevEnvironment.APPCheck) PlayMov();
        EngineLog.Info($"AbPreLoadPopup callback={answer}");
    }

    private static void PlayMov() => Device.PlayFilm("file://" + FileManage.PathFormat("Video/open_moving.mp4"));

    private void StartNextTask()
    {
        var task = Owner.Add<Download>();
        task.downloadFileInfo = mDownloadFileInfoList[0];
        task.downloadFileInfo.downloadOnCompleteFun += DownloadComplete;
        mDownloadFileInfoList.RemoveAt(0);
        m_downLoadArray.Add(task);
    }

    private void DropFinishedTask()
    {
        m_downLoadArray.RemoveAll(task => task == null);
        if (m_downLoadArray.Find(task => task.isComplete) is not { } finished) return;
        m_downLoadArray.Remove(finished);
        finished.Destroy();
    }

    private void DownloadComplete(DownloadFileInfo file)
    {
        finishSize++;
        RefreshProgress();
    }

    private void RefreshProgress() =>
        downloadProgress?.Invoke(totalSize == 0 ? 0 : finishSize * 100 / totalSize, $"{finishSize}/{totalSize}");
}
