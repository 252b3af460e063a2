using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>Runs a developer's tool in its window. It needs no server.</summary>
internal static class ToolWindow
{
    private const string ListName = "list";

    /// <summary>Prints the list of all tools, for somebody who has asked for it or for a tool that doesn't exist.</summary>
    /// <returns>The exit code of the process. It is an error unless the list was asked for.</returns>
    public static int List(string name)
    {
        var isAskedFor = name == ListName;
        if (!isAskedFor) Console.Error.WriteLine($"There is no tool '{name}'.");
        foreach (var each in DevTool.All) Console.WriteLine($"{each.Name,-14} {each.Purpose}");
        return isAskedFor ? 0 : 2;
    }

    public static int Run(GameSettings settings, DevTool tool)
    {
        var options = new HostOptions { ProfileFolder = settings.ProfileFolder, BuiltInFolder = settings.BuiltInFolder };
        using var host = new WindowHost(options, new WindowOptions($"ヨルナミ: {tool.Name}") { Icon = "brand/icon" });
        host.Provide(settings.Service);
        Console.WriteLine($"The tool's files lie in {settings.ProfileFolder}");
        tool.Open(settings.Server.ContentFolder);
        host.Run();
        return 0;
    }
}
