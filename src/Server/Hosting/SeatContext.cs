using System.Reflection;
using System.Runtime.Loader;

namespace Yorunami.Server;

/// <summary>A copy of the game's own assemblies for one seat, with statics of its own. Only the protocol is shared.</summary>
public sealed class SeatContext : AssemblyLoadContext
{
    private static readonly string? Shared = typeof(IBattleSeat).Assembly.GetName().Name;

    /// <param name="seatClass">With its assembly's name. Its constructor takes the content folder.</param>
    public static IBattleSeat Load(string seatClass, string contentFolder)
    {
        var type = Type.GetType(seatClass, new SeatContext().LoadFromAssemblyName, typeResolver: null, throwOnError: true)!;
        return (IBattleSeat)Activator.CreateInstance(type, contentFolder)!;
    }

    protected override Assembly? Load(AssemblyName name) =>
        name.Name != Shared && name.Name!.StartsWith($"{nameof(Yorunami)}.", StringComparison.Ordinal)
            ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, name.Name + ".dll"))
            : null;
}
