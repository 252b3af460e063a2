namespace Yorunami.Client;

/// <summary>A channel's card: a small record player that turns while it is on, and the button that puts it on.</summary>
public sealed class RadioChannel : Component
{
    [Wired] public SceneObject records = null!, off = null!;
    [Wired] public Button btnPlay = null!;

    /// <summary>What the large record player shows of this channel.</summary>
    public SceneObject? playingContent;

    public void Show(bool isOn)
    {
        records.SetActive(isOn);
        playingContent?.SetActive(isOn);
        off.SetActive(!isOn);
        btnPlay.Owner.SetActive(!isOn);
    }
}
