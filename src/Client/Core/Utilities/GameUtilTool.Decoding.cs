using System.Reflection;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public static partial class GameUtilTool
{
    /// <summary>
    /// Reads pairs of a key and a value, such as "a:1,b:2". A pair without a value, or a repeated key, throws an exception.
    /// </summary>
    /// <param name="c1">The character between two pairs.</param>
    /// <param name="c2">The character between a key and its value.</param>
    public static Dictionary<string, string> DecodeDirStr(string? souce, char c1, char c2)
    {
        if (string.IsNullOrEmpty(souce)) return [];
        return souce.Split(c1).Select(pair => pair.Split(c2)).ToDictionary(pair => pair[0], pair => pair[1]);
    }

    /// <summary>Sets the public members of an object to the values with the same names.</summary>
    public static T Decode<T>(T obj, JsonObject dir) where T : class
    {
        foreach (var member in obj.GetType().GetMembers()) SetObj(member, obj, dir[member.Name]);
        return obj;
    }

    /// <summary>
    /// Makes an object, and sets its public fields to the values with the same names. Only whole numbers are set.
    /// </summary>
    public static T DesObjFromDir<T>(JsonObject dir) where T : class, new()
    {
        var obj = new T();
        foreach (var field in typeof(T).GetFields())
        {
            if (field.FieldType == typeof(int) && dir[field.Name] is { } value) field.SetValue(obj, (int)value.AsLong());
        }
        return obj;
    }

    /// <summary>
    /// Sets a member of an object, if the member is a whole number, a text or a flag. Flags that are properties are left out,
    /// since the objects compute them. A value that doesn't fit is logged, and the member stays as it is.
    /// </summary>
    public static void SetObj(MemberInfo member, object obj, JsonNode? value)
    {
        if (value is null) return;
        try
        {
            if (member is FieldInfo field)
            {
                var converted = Converted(value, field.FieldType);
                if (converted is not null) field.SetValue(obj, converted);
            }
            else if (member is PropertyInfo property && property.PropertyType != typeof(bool))
            {
                var converted = Converted(value, property.PropertyType);
                if (converted is not null) property.SetValue(obj, converted);
            }
        }
        catch (Exception error)
        {
            EngineLog.Error(
                $"Err name={obj.GetType().Name}  filed={member.Name}  value={value}\n{error.Message}\n{error.StackTrace}");
        }
    }

    private static object? Converted(JsonNode value, Type type)
    {
        if (type == typeof(int)) return value.AsInt();
        if (type == typeof(long)) return value.AsLong();
        if (type == typeof(string)) return value.AsText();

        // The flags of these objects are JSON's true and false, unlike those that JsonReading.Flag reads.
        return type == typeof(bool) ? value.GetValue<bool>() : null;
    }
}
