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
    return 2;
}

if (settings.IsServer)
{
    return await ServerProgram.Run(settings);
}

try
{
    if (settings.Tool is { } tool)
    {
        return ToolWindow.Run(settings, tool);
    }

    using var server = new LocalServer(settings);
    GameWindow.Run(settings, server);
    return 0;
}
catch (PlatformNotSupportedException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
