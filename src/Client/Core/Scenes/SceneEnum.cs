namespace Yorunami.Client;

/// <summary>The scenes. Each has a template named after it under "Scenes/".</summary>
public enum SceneEnum
{
    /// <summary>What the program opens with: the boot object and all that lives for the whole run.</summary>
    Game,
    Logo,

    /// <summary>The home screen and every menu.</summary>
    Main,
    Battle,
}
