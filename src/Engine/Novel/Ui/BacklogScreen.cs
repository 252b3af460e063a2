namespace Yorunami.Engine;

/// <summary>What has been read in this scene, newest at the foot, with the voices to hear again.</summary>
public sealed class BacklogScreen : Component
{
    public NovelPlayer player = null!;
    public Template? olderRow, newestRow;

    [Wired] public ScrollArea list = null!;
    [Wired] public Text subtitle = null!;
    [Wired] public SceneObject voiceHint = null!;

    private BacklogRow? heard;

    public List<IBacklogPage> Pages { get; } = [];

    public bool IsOpen => Owner.ActiveSelf;

    private SceneObject Rows => list.Content!.Owner;

    public void Open()
    {
        Owner.SetActive(true);
        foreach (var page in Pages) AddRow(page);
        voiceHint.SetActive(Pages.Exists(page => page.FindFisttVoiceFileIndex() >= 0));
        list.Owner.LayoutNow();
        list.ScrollTo(Axis.Vertical, 0);
    }

    public void Close()
    {
        foreach (var row in Rows.Children) row.Destroy();
        Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (heard != null) heard.wave.IsDancing = player.sounds.IsSpeaking;
    }

    private void AddRow(IBacklogPage page)
    {
        var row = (page == Pages[^1] ? newestRow : olderRow)!.Copy(Rows).Get<BacklogRow>()!;
        row.Show(page, player.Library);
        row.voiceBtn.Clicked.Add(() =>
        {
            if (heard != null) heard.wave.IsDancing = false;
            heard = row;
            var voiced = page.FindFisttVoiceFileIndex();
            player.sounds.Speak(page.GetVoiceFile(voiced), page.GetVoiceVolumeScale(voiced));
        });
    }
}
