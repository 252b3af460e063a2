namespace Yorunami.Client;

/// <summary>The scenes. Each has a template named after it under "Scenes/".</summary>
public enum SceneEnum
{
    /// <summary>
    /// The scene with which the program begins. It has the boot object, and everything that lives for the whole run.
    /// </summary>
    Game,
    Logo,

    /// <summary>The home screen and every menu.</summary>
    Main,
    Battle,
}
