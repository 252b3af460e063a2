namespace Yorunami.TestHost;

/// <summary>Notes the label of every story scene that plays, and skips the scene unless the journey wants to read it.</summary>
public sealed class SceneSkipper : Component
{
    public bool Skips { get; set; } = true;

    public List<string> Seen { get; } = [];

    protected override void OnFrame()
    {
        if (NovraManager.Instance is not { IsPlaying: true, Engine: var player }) return;
        if (player.Label != Seen.LastOrDefault()) Seen.Add(player.Label);
        if (Skips) player.reader.Owner.Find("front/skipBtn")!.Get<Button>()!.Clicked.Invoke();
    }
}
