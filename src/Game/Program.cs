using System.Text.Json;
using Yorunami.Game;

GameSettings settings;
try
{
    settings = new GameSettings(args);
}
catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException
    or InvalidDataException or InvalidOperationException or JsonException)
{
    Console.Error.WriteLine($"The settings cannot be used: {error.Message}");
    return GameSettings.IsForServer(args) ? 2 : InWindow(() => TroubleWindow.Show(error));
}

return settings.IsServer ? await ServerProgram.Run(settings) : InWindow(() => Play(settings));

static int Play(GameSettings settings)
{
    if (settings.Tool is { } tool) return ToolWindow.Run(settings, tool);
    using var server = new LocalServer(settings);
    return GameWindow.Run(settings, server);
}

static int InWindow(Func<int> show)
{
    try
    {
        return show();
    }
    catch (PlatformNotSupportedException error)
    {
        Console.Error.WriteLine(error.Message);
        return 1;
    }
}
