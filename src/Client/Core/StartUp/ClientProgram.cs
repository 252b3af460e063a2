namespace Yorunami.Client;

/// <summary>The client's entry: everything else follows from the first scene.</summary>
public static class ClientProgram
{
    /// <summary>Starts the game on the current host.</summary>
    public static void Start()
    {
        ResoucesManage.Connect();
        foreach (var scene in Enum.GetValues<SceneEnum>())
            Scenes.Register((int)scene, () => Resources.Find<Template>($"Scenes/{scene}")?.CopyAsScene());
        Scenes.Load((int)SceneEnum.Game);
    }
}
