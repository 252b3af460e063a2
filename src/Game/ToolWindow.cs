using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>Runs a developer's tool in its window. It needs no server.</summary>
internal static class ToolWindow
{
    private const int NoSuchTool = 2;

    // "./check --tool" passes this name if it is given none.
    private const string ListName = "list";

    /// <summary>Prints the list of all tools, for somebody who has asked for it or for a tool that doesn't exist.</summary>
    /// <returns>The exit code of the process.</returns>
    public static int List(string toolName)
    {
        var isAskedFor = toolName == ListName;
        if (!isAskedFor) Console.Error.WriteLine($"There is no tool '{toolName}'.");
        foreach (var each in DevTool.All) Console.WriteLine($"{each.Name,-14} {each.Purpose}");
        return isAskedFor ? 0 : NoSuchTool;
    }

    public static int Run(GameSettings settings, DevTool tool)
    {
        var options = new HostOptions { ProfileFolder = settings.ProfileFolder, BuiltInFolder = settings.BuiltInFolder };
        using var host = new RealTimeHost(options, new WindowOptions($"ヨルナミ: {tool.Name}") { Icon = "brand/icon" });
        host.Provide(settings.Service);
        Console.WriteLine($"The tool's files lie in {settings.ProfileFolder}");
        tool.Open(settings.Server.ContentFolder);
        host.Run();
        return 0;
    }
}
