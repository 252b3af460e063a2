namespace Yorunami.Engine;

/// <summary>
/// Switches between the numbered scenes. That happens at the end of a frame, and destroys every root object that is not kept.
/// </summary>
public static class Scenes
{
    private static SceneSwitcher Switcher => Host.Current.Scenes;

    /// <summary>The loaded scene; null at the start and after <see cref="Unload"/>.</summary>
    public static int? Current => Switcher.Current;

    /// <summary>The live list of root objects, kept ones included, oldest first.</summary>
    public static IReadOnlyList<SceneObject> Roots => Switcher.Roots;

    /// <summary>Sets how a scene's objects are made, usually by copying a template.</summary>
    public static void Register(int scene, Action build) => Switcher.Register(scene, build);

    /// <summary>Loads a scene at the end of this frame. It is ready from the start, since nothing holds the switch.</summary>
    public static SceneLoad Load(int scene) => Switcher.Begin(new SceneLoad(scene) { Progress = SceneLoad.Ready });

    /// <summary>Loads a scene, but waits with the switch until <see cref="SceneLoad.AllowActivation"/> is set.</summary>
    public static SceneLoad LoadHeld(int scene) => Switcher.Begin(new SceneLoad(scene) { AllowActivation = false });

    /// <summary>
    /// Destroys the scene's objects at the end of the frame. Root objects made from now on belong to the next scene.
    /// </summary>
    public static void Unload() => Switcher.Unload();
}
