using System.Collections;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>Gives a member's value in one copy, whose objects it gets in the order of their plans.</summary>
internal delegate object? ValueSource(SceneObject[] copy);

/// <summary>Turns the text of an attribute into a value of the member's type.</summary>
internal sealed class Values(ObjectPlan scope, Origin origin, Faults faults)
{
    public const string KeyMark = "@";

    private static readonly MethodInfo FindAsset = typeof(Resources).GetMethod(nameof(Resources.Find))!;

    public static Type? ElementOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GenericTypeArguments[0]
            : type.GetElementType();

    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type == typeof(Transform) || type.IsInterface || type.IsAssignableTo(typeof(Component));

    /// <summary>The object itself, its transform or its component of that type; none when it has no such component.</summary>
    public static ValueSource? Reference(ObjectPlan plan, Type type)
    {
        if (type == typeof(SceneObject)) return copy => copy[plan.Index];
        if (type == typeof(Transform)) return copy => copy[plan.Index].Transform;
        return plan.Get(type) is { } component ? component.In : null;
    }

    public static ValueSource List(Type type, List<ValueSource> elements) => copy =>
    {
        var array = Array.CreateInstance(ElementOf(type)!, elements.Count);
        for (var i = 0; i < elements.Count; i++) ((IList)array)[i] = elements[i](copy);
        return type.IsArray ? array : Activator.CreateInstance(type, array);
    };

    public ValueSource Read(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return ReadText(text);
        if (ElementOf(type) is { } element) return List(type, [.. ReadElements(text, element)]);
        if (text == "" && !type.IsValueType) return _ => null;
        if (type.IsAssignableTo(typeof(Asset))) return ReadAsset(text, type);
        if (IsReference(type)) return RequiredReference(scope.Find(text), type);
        if (type == typeof(Material)) return _ => new Material(text);
        var value = PlainValues.Parse(text, type);
        return _ => value;
    }

    private static ValueSource RequiredReference(ObjectPlan plan, Type type) =>
        Reference(plan, type) ?? throw new FormatException($"'{plan.Name}' has no {type.Name}");

    private IEnumerable<ValueSource> ReadElements(string text, Type element)
    {
        var parts = text.Contains(',') || PlainValues.IsMadeOfNumbers(element)
            ? text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            : PlainValues.Words(text);
        return parts.SelectMany(part => IsReference(element) && part.EndsWith("/*", StringComparison.Ordinal)
            ? scope.Find(part[..^2]).Children.Select(child => RequiredReference(child, element))
            : [Read(part, element)]);
    }

    // Looked up for every copy: the language table may have been loaded anew.
    private ValueSource ReadText(string text)
    {
        if (!text.StartsWith(KeyMark, StringComparison.Ordinal)) return Constant(text.Replace("\\n", "\n"));
        var key = text[KeyMark.Length..];
        return _ => Template.Language is { } language ? language(key) ?? Missing($"there is no text '{key}'", key) : key;
    }

    // Kept between copies while it is shown or was used lately, and otherwise fetched again: a template outlives its screen.
    private ValueSource ReadAsset(string path, Type type)
    {
        var find = FindAsset.MakeGenericMethod(type).CreateDelegate<Func<string, Asset?>>();
        var known = new WeakReference<Asset?>(null);
        return _ =>
        {
            if (known.TryGetTarget(out var asset) && asset != null) return asset;
            known.SetTarget(asset = find(path));
            return asset ?? Missing($"there is no {type.Name} '{path}'", type == typeof(Sprite) ? Resources.StandIn : null);
        };
    }

    private object? Missing(string fault, object? standIn)
    {
        faults.Add(origin, fault);
        return standIn;
    }

    private static ValueSource Constant(object value) => _ => value;
}
