namespace Yorunami.Client;

/// <summary>The client's entry: everything else follows from the first scene.</summary>
public static class ClientProgram
{
    /// <summary>Puts up the logo's empty paper, which needs nothing but the program. It stays until the logo comes.</summary>
    /// <returns>False where the built-in content is missing or damaged.</returns>
    public static bool ShowFirstPicture() => Resources.Find<Template>("Scenes/FirstPicture")?.Copy() is not null;

    /// <summary>Starts the game on the current host.</summary>
    public static void Start()
    {
        Host.Current.HoldsWindow = ClosingQuestion.HoldsWindow;
        Host.Current.HoldsTime = FightCover.HoldsTime;
        ResoucesManage.Connect();
        foreach (var scene in Enum.GetValues<SceneEnum>())
            Scenes.Register((int)scene, () => Resources.Find<Template>($"Scenes/{scene}")?.CopyAsScene());
        Scenes.Load((int)SceneEnum.Game);
    }
}
