using System.Reflection;

namespace Yorunami.Server;

/// <summary>
/// Names a feature's state in the player's document, or a deed in the agenda. Saves rely on the name, so it must never change.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class StoredAttribute(string key) : Attribute
{
    public string Key => key;

    public static string KeyOf<T>() => Cache<T>.Key ??= KeyOf(typeof(T));

    public static string KeyOf(Type type) => type.GetCustomAttribute<StoredAttribute>()?.Key
        ?? throw new InvalidOperationException($"{type.Name} is not marked as stored.");

    private static class Cache<T>
    {
        public static string? Key { get; set; }
    }
}
