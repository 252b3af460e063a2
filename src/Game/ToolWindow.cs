using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>The process in its role as a developer's tool: one scene, and no server.</summary>
internal static class ToolWindow
{
    private const string ListThem = "list";

    /// <param name="name">What was asked for, and isn't one.</param>
    public static int List(string name)
    {
        if (name != ListThem) Console.Error.WriteLine($"There is no tool '{name}'.");
        foreach (var each in DevTool.All) Console.WriteLine($"{each.Name,-14} {each.Purpose}");
        return name == ListThem ? 0 : 2;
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
