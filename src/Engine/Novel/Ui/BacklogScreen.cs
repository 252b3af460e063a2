namespace Yorunami.Engine;

/// <summary>Shows what has been read in this scene, with the newest line at the foot. Voices can be heard again.</summary>
public sealed class BacklogScreen : Component
{
    // The template sets these three, since only objects below this one can be wired.
    public NovelPlayer player = null!;
    public Template olderRow = null!, newestRow = null!;

    [Wired] public ScrollArea list = null!;
    [Wired] public Text subtitle = null!;
    [Wired] public SceneObject voiceHint = null!;

    private BacklogRow? lastHeard;

    public List<IBacklogPage> Pages { get; } = [];

    public bool IsOpen => Owner.ActiveSelf;

    private SceneObject Rows => list.Content!.Owner;

    public void Open()
    {
        Owner.SetActive(true);
        foreach (var page in Pages) AddRow(page);

        voiceHint.SetActive(Pages.Exists(page => page.FindFisttVoiceFileIndex() >= 0));
        list.Owner.LayoutNow();
        list.ScrollToBottom();
    }

    public void Close()
    {
        foreach (var row in Rows.Children) row.Destroy();
        Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (lastHeard != null) lastHeard.wave.IsDancing = player.sounds.IsSpeaking;
    }

    private void AddRow(IBacklogPage page)
    {
        var template = page == Pages[^1] ? newestRow : olderRow;
        var row = template.Copy(Rows).Get<BacklogRow>()!;
        row.Show(page, player.Library);

        // Only a page with a voice shows this button.
        row.voiceBtn.Clicked.Add(() =>
        {
            if (lastHeard != null) lastHeard.wave.IsDancing = false;
            lastHeard = row;
            var voiced = page.FindFisttVoiceFileIndex();
            player.sounds.Speak(page.GetVoiceFile(voiced), page.GetVoiceVolumeScale(voiced));
        });
    }
}
