using System.Text.Json;
using Yorunami.Client;
using Yorunami.Game;

GameSettings settings;
try
{
    settings = new GameSettings(args);
}
catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException or JsonException)
{
    Console.Error.WriteLine($"The settings cannot be used: {error.Message}");
    return GameSettings.IsForServer(args) ? TroubleWindow.ExitCode : InWindow(() => TroubleWindow.Show(error));
}

if (settings.IsServer) return await ServerProgram.Run(settings);

DevTool? tool = null;
if (settings.Tool is { } toolName)
{
    tool = DevTool.Named(toolName);
    if (tool is null) return ToolWindow.List(toolName);
}

return InWindow(() => RunWithProfile(settings, tool));

static int RunWithProfile(GameSettings settings, DevTool? tool)
{
    using var profile = settings.OpenProfile();
    if (profile is null) return TroubleWindow.ShowAlreadyOpen(settings.ProfileFolder);
    if (tool is not null) return ToolWindow.Run(settings, tool);
    using var server = new LocalServer(settings);
    return GameWindow.Run(settings, server);
}

// Opens a window, and returns the exit code. If the data folder can't be used, another window says so instead.
static int InWindow(Func<int> show)
{
    try
    {
        return show();
    }
    catch (DataFolderException error)
    {
        return InWindow(() => TroubleWindow.Show(error));
    }
    catch (PlatformNotSupportedException error)
    {
        // No display answers, or it can't draw the game.
        Console.Error.WriteLine(error.Message);
        return 1;
    }
}
