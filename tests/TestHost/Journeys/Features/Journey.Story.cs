namespace Yorunami.TestHost;

// The story's scenes. A journey skips each of them after a moment, unless it says that it reads.
public sealed partial class Journey
{
    private static readonly Vector2 MiddleOfTextBox = new(568, 90);

    private SceneSkipper skipper = null!;

    /// <summary>
    /// Whether scenes wait for <see cref="ReadScene"/> or <see cref="SkipScene"/>, instead of being skipped by themselves.
    /// </summary>
    public bool ReadsScenes { get => !skipper.Skips; set => skipper.Skips = !value; }

    /// <summary>The labels of the scenes that have played, in order.</summary>
    public IReadOnlyList<string> ScenesSeen => skipper.Seen;

    public NovelPlayer WaitForScene(string label, double seconds = Patience)
    {
        WaitUntil(() => IsPlaying(label), seconds, $"the scene {label}");
        return NovraManager.Instance.Engine;
    }

    /// <summary>Taps through a scene.</summary>
    /// <param name="answer">Which answer to give, from 0; a choice that has fewer gets its last.</param>
    /// <param name="atEachPage">Called when a page has been written out or a choice is open.</param>
    /// <param name="until">The words with which a page begins. Reading stops at that page.</param>
    public void ReadScene(string label, int answer = 0, Action<NovelPlayer>? atEachPage = null, string? until = null)
    {
        var player = WaitForScene(label);
        var reader = player.reader;
        var choices = reader.choices;
        while (true)
        {
            WaitUntil(() => !IsPlaying(label) || reader.IsOnPage || choices.IsOpen);
            if (!IsPlaying(label)) return;
            if (until is not null && reader.window.words.Value.StartsWith(until)) return;

            if (!reader.window.words.IsWhole) TapAt(MiddleOfTextBox);
            atEachPage?.Invoke(player);
            if (choices.IsOpen)
            {
                var answers = choices.labels.Count(each => each.Owner.IsActive);
                Tap($"answer{Math.Min(answer + 1, answers)}");
            }
            else
            {
                TapAt(MiddleOfTextBox);
            }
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
