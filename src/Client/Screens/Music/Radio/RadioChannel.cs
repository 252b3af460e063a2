namespace Yorunami.Client;

/// <summary>
/// One of the two cards with which the player chooses between the radio and the game's music. It has a small record player,
/// which turns while that music is on, and a button to turn it on.
/// </summary>
public sealed class RadioChannel : Component
{
    [Wired] public SceneObject records = null!, off = null!;
    [Wired] public Button btnPlay = null!;

    /// <summary>What the large record player shows while this music is on.</summary>
    public SceneObject? playingContent;

    public void Show(bool isOn)
    {
        records.SetActive(isOn);
        playingContent?.SetActive(isOn);
        off.SetActive(!isOn);
        btnPlay.Owner.SetActive(!isOn);
    }
}
