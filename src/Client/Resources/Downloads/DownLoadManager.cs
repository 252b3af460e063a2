namespace Yorunami.Client;

/// <summary>
/// Downloads a list of files, two at a time. Before the first download ever it asks whether the player wants the story's voices.
/// </summary>
public sealed class DownLoadManager : Component
{
    private const int downloadlimit = 2, BitsOfMebibyte = 20;

    private const float LoadingScreenSecondsBeforeQuestion = 0.1f;

    private readonly List<Download> m_downLoadArray = [];

    // The files whose download hasn't begun.
    private readonly List<DownloadFileInfo> mDownloadFileInfoList = [];

    // Despite their names, these two count files: all of them, and those that have arrived.
    private int totalSize, finishSize;

    // The size of all files, in bytes.
    private long totalSizeBM;

    // Whether files may be downloaded.
    private bool isStart;

    public Action? downloadFinishFunc { get; set; }

    /// <summary>Called whenever a file has arrived: with the progress in per cent, and a text such as "3/10".</summary>
    public Action<int, string>? downloadProgress { get; set; }

    /// <summary>The type of the files that the player may decline.</summary>
    public ResourceType filterType { get; set; } = ResourceType.NovraVoice;

    public void AddDownloadFileInfo(DownloadFileInfo file)
    {
        mDownloadFileInfoList.Add(file);
        totalSizeBM += file.size;
    }

    /// <summary>
    /// Called when the list of files is complete. The download still has to wait: it starts by itself a moment later or, if the
    /// player is asked about the voices, with the answer.
    /// </summary>
    public void StartDownLoad() => isStart = false;

    /// <summary>Removes all files of a type from the list, except those that the game can't do without.</summary>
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

    // This runs late in the frame, after the downloads themselves. So when one ends, the next starts in the same frame.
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

    // Starts the downloads, unless the player has to be asked about the voices first.
    private IEnumerable<Wait> TipSound()
    {
        if (!ResFileVersionInfoManage.IsSetDownloadNovraSound() && mDownloadFileInfoList.Count > 0)
        {
            yield return Wait.Seconds(LoadingScreenSecondsBeforeQuestion);
            var voiceBytes = mDownloadFileInfoList.Where(file => file.resourceType == filterType && !file.forced)
                .Sum(file => (long)file.size);
            if (voiceBytes > 0)
            {
                var isAsked = TryAskForVoices(voiceBytes);
                if (isAsked) yield break;
            }
        }

        isStart = true;
    }

    private bool TryAskForVoices(long voiceBytes)
    {
        // The question lies among the system's dialogs, since the loading screen covers the usual views.
        var msgBox = InstantiateController.GetInstance()
            .InstantiateStackView<AbPreLoadPopup>(PrefabPaths.AB_LOADLEVEL_POPUP, parent: SceneConstant.systemDlgCont);
        if (msgBox == null) return false;
        msgBox.SetData(totalSizeBM >> BitsOfMebibyte, (totalSizeBM - voiceBytes) >> BitsOfMebibyte, OnAnswer);
        msgBox.Open();

        // The tutorial's overlay would cover the question. The next stage of the tutorial makes a new one.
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

        // This frees memory. The loading screen needs no figures, maps or effects, and the next scene loads its own.
        AssetPool.DisposeWithObjects(ResourceType.Units, ResourceType.UnitAnimations, ResourceType.Maps, ResourceType.Effects);
        isStart = true;

        // APPCheck is the environment in which versions are checked before their release. The opening film is left out there.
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
