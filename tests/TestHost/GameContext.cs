using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;

namespace Yorunami.TestHost;

/// <summary>
/// A load context with its own copy of engine, client and test code, so that a game in it starts with fresh statics and
/// several games play in one process. Server, protocol and all libraries are shared: only their types can cross the border.
/// </summary>
public sealed class GameContext : AssemblyLoadContext
{
    private const BindingFlags AllFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly string[] Shared = ["Yorunami.Server", "Yorunami.ServerRig", "Yorunami.Protocol"];

    private static readonly ConcurrentStack<GameContext> Idle = new();

    /// <summary>
    /// A context in which the client is as fresh as in a new process. One that was given back is used again: each costs
    /// about a second of compiling, and 15 MB that are never freed.
    /// </summary>
    public static GameContext Rent()
    {
        if (Idle.TryPop(out var context)) return context;
        context = new GameContext();
        context.Run(ClientStatics.TakeNote);
        return context;
    }

    /// <summary>Its host must have ended.</summary>
    public void GiveBack()
    {
        Run(ClientStatics.Reset);
        Idle.Push(this);
    }

    /// <summary>Runs the lambda inside this context. It sees copies of the variables that it captured.</summary>
    public void Run(Action work) => Invoke(work);

    /// <inheritdoc cref="Run"/>
    public T Get<T>(Func<T> question) => (T)Invoke(question)!;

    /// <param name="arguments">Of this context's types, or of shared ones.</param>
    public object? Invoke(Delegate work, params object[] arguments) =>
        Twin(work.Method).Invoke(Carry(work.Target), BindingFlags.DoNotWrapExceptions, null, arguments, null);

    protected override Assembly? Load(AssemblyName name) =>
        IsIsolated(name) ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, name.Name + ".dll")) : null;

    private static bool IsIsolated(AssemblyName name) => name.Name!.StartsWith("Yorunami.") && !Shared.Contains(name.Name);

    private MethodInfo Twin(MethodInfo method) => (MethodInfo)Twin(method.Module).ResolveMethod(method.MetadataToken)!;

    private Module Twin(Module module) => LoadFromAssemblyName(module.Assembly.GetName()).ManifestModule;

    /// <summary>Rebuilds an isolated value from its fields. What belongs to a running game stays behind.</summary>
    private object? Carry(object? value)
    {
        if (value is null || !IsIsolated(value.GetType().Assembly.GetName())) return value;
        if (value is GameContext or Journey or HostService or EngineObject) return null;
        var type = Twin(value.GetType().Module).ResolveType(value.GetType().MetadataToken);
        if (value is Enum) return Enum.ToObject(type, value);
        var twin = RuntimeHelpers.GetUninitializedObject(type);
        foreach (var field in value.GetType().GetFields(AllFields))
        {
            var target = type.GetField(field.Name, AllFields)!;
            if (field.Name.StartsWith("<>9")) continue; // The compiler's cache of lambdas fills again by itself.
            var carried = field.GetValue(value) is Delegate lambda
                ? Twin(lambda.Method).CreateDelegate(target.FieldType, Carry(lambda.Target))
                : Carry(field.GetValue(value));
            if (target.FieldType.IsInstanceOfType(carried)) target.SetValue(twin, carried);
        }
        return twin;
    }
}
