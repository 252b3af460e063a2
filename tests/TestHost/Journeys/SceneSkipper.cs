namespace Yorunami.TestHost;

/// <summary>A journey's impatient thumb: it notes every story scene, and skips it unless the journey wants to read.</summary>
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
