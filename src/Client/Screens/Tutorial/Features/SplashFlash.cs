namespace Yorunami.Client;

/// <summary>A sign that lights up over a dark street when a feature has opened.</summary>
public sealed class SplashFlash : Component
{
    [Wired] public GameImage icon = null!;

    /// <summary>The texts of all features, one of which is shown. Each object has the name of the feature's sprite.</summary>
    [Wired] public List<SceneObject> features = [];

    public void Show(string atlas, string sprite)
    {
        UIIconFactory.GetIconOfPath(atlas, sprite, icon);
        features.ForEach(feature => feature.SetActive(feature.Name == sprite));
        Owner.SetActive(true);
    }

    // Called by the sign's animation.
    private void Ring() => UiSound.Play("_09_Reward");
}
