using System.Reflection;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public static partial class GameUtilTool
{
    /// <summary>Reads pairs such as "a:1,b:2". A piece without a value, or a repeated key, is an error.</summary>
    public static Dictionary<string, string> DecodeDirStr(string? souce, char c1, char c2) => string.IsNullOrEmpty(souce)
        ? []
        : souce.Split(c1).Select(piece => piece.Split(c2)).ToDictionary(pair => pair[0], pair => pair[1]);

    /// <summary>Sets the public members that are named like the keys.</summary>
    public static T Decode<T>(T obj, JsonObject dir) where T : class
    {
        foreach (var member in obj.GetType().GetMembers()) SetObj(member, obj, dir[member.Name]);
        return obj;
    }

    /// <summary>A new object with those of its public whole-number fields set that are named like the keys.</summary>
    public static T DesObjFromDir<T>(JsonObject dir) where T : class, new()
    {
        var obj = new T();
        foreach (var field in typeof(T).GetFields())
            if (field.FieldType == typeof(int) && dir[field.Name] is { } value) field.SetValue(obj, (int)value.AsLong());
        return obj;
    }

    /// <summary>Knows whole numbers, texts and, for fields, flags. A value that does not fit is logged and left out.</summary>
    public static void SetObj(MemberInfo member, object obj, JsonNode? value)
    {
        if (value is null) return;
        try
        {
            if (member is FieldInfo field && Converted(value, field.FieldType) is { } forField) field.SetValue(obj, forField);
            if (member is PropertyInfo property && property.PropertyType != typeof(bool)
                && Converted(value, property.PropertyType) is { } forProperty)
            {
                property.SetValue(obj, forProperty);
            }
        }
        catch (Exception error)
        {
            EngineLog.Error(
                $"Err name={obj.GetType().Name}  filed={member.Name}  value={value}\n{error.Message}\n{error.StackTrace}");
        }
    }

    private static object? Converted(JsonNode value, Type type) =>
        type == typeof(int) ? value.AsInt()
        : type == typeof(long) ? value.AsLong()
        : type == typeof(string) ? value.AsText()
        : type == typeof(bool) ? value.GetValue<bool>()
        : null;
}
