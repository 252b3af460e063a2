namespace Yorunami.Client;

/// <summary>The lit sign over the dark street.</summary>
public sealed class SplashFlash : Component
{
    [Wired] public GameImage icon = null!;

    /// <summary>What each feature says of itself, under the name of its sprite.</summary>
    [Wired] public List<SceneObject> features = [];

    public void Show(string atlas, string sprite)
    {
        UIIconFactory.GetIconOfPath(atlas, sprite, icon);
        features.ForEach(feature => feature.SetActive(feature.Name == sprite));
        Owner.SetActive(true);
    }

    private void Ring() => UiSound.Play("_09_Reward");
}
