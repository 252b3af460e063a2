namespace Yorunami.Client;

public static class ClientProgram
{
    /// <summary>
    /// Shows an empty sheet of paper until the logo comes. It needs nothing that has to be loaded first. Returns whether that has
    /// succeeded: if not, the built-in content is missing or damaged.
    /// </summary>
    public static bool TryShowFirstPicture() => Resources.Find<Template>("Scenes/FirstPicture")?.Copy() is not null;

    public static void Start()
    {
        Host.Current.HoldsWindow = ClosingQuestion.HoldWindow;
        Host.Current.HoldsTime = FightCover.HoldsTime;
        ResoucesManage.Connect();
        foreach (var scene in Enum.GetValues<SceneEnum>())
            Scenes.Register((int)scene, () => Resources.Find<Template>($"Scenes/{scene}")?.CopyAsScene());
        Scenes.Load((int)SceneEnum.Game);
    }
}
