namespace Yorunami.TestHost;

// The story's scenes. A journey skips each of them after a moment, unless it says that it reads.
public sealed partial class Journey
{
    private static readonly Vector2 MiddleOfTextBox = new(568, 90);

    private SceneSkipper skipper = null!;

    /// <summary>Scenes wait for <see cref="ReadScene"/> or <see cref="SkipScene"/>.</summary>
    public bool ReadsScenes { get => !skipper.Skips; set => skipper.Skips = !value; }

    /// <summary>The labels that have played, in order.</summary>
    public IReadOnlyList<string> ScenesSeen => skipper.Seen;

    public NovelPlayer WaitForScene(string label, double seconds = Patience)
    {
        WaitUntil(() => IsPlaying(label), seconds, $"the scene {label}");
        return NovraManager.Instance.Engine;
    }

    /// <summary>Taps through a scene.</summary>
    /// <param name="answer">Which answer to give, from 0; a choice that has fewer gets its last.</param>
    /// <param name="atEachPage">Called when a page is whole or a choice is open.</param>
    /// <param name="until">Stops at the page that begins with these words.</param>
    public void ReadScene(string label, int answer = 0, Action<NovelPlayer>? atEachPage = null, string? until = null)
    {
        var player = WaitForScene(label);
        var (reader, choices) = (player.reader, player.reader.choices);
        while (true)
        {
            WaitUntil(() => !IsPlaying(label) || reader.IsOnPage || choices.IsOpen);
            if (!IsPlaying(label) || (until is not null && reader.window.words.Value.StartsWith(until))) return;
            if (!reader.window.words.IsWhole) TapAt(MiddleOfTextBox);
            atEachPage?.Invoke(player);
            if (choices.IsOpen) Tap($"answer{Math.Min(answer + 1, choices.labels.Count(each => each.Owner.IsActive))}");
            else TapAt(MiddleOfTextBox);
        }
    }

    public void SkipScene(string label)
    {
        WaitForScene(label);
        Wait(0.4);
        Tap("skipBtn");
    }

    private static bool IsPlaying(string label) => NovraManager.Instance is { IsPlaying: true } story
        && story.Engine.Label == label;

    private void WatchScenes()
    {
        skipper = new SceneObject("scene skipper").Add<SceneSkipper>();
        skipper.Owner.Keep();
    }
}
