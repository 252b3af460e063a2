using System.Reflection;

namespace Yorunami.Server;

/// <summary>Marks a feature's state and names its key in the player's document. Saves rely on the key: never change it.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class StoredAttribute(string key) : Attribute
{
    public string Key => key;

    public static string KeyOf<T>() =>
        Of<T>.Key ?? throw new InvalidOperationException($"{typeof(T).Name} is not marked as stored.");

    private static class Of<T>
    {
        public static readonly string? Key = typeof(T).GetCustomAttribute<StoredAttribute>()?.Key;
    }
}
