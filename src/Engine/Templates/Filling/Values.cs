using System.Collections;
using System.Reflection;

namespace Yorunami.Engine;

/// <summary>Gives the value of a member in one copy of a template.</summary>
/// <param name="copy">The copy's objects, in the order of their plans.</param>
internal delegate object? ValueSource(SceneObject[] copy);

/// <summary>Turns the text of an attribute into a value of the member's type.</summary>
internal sealed class Values(ObjectPlan scope, Origin origin, Faults faults)
{
    public const string LanguageKeyMark = "@";

    private static readonly MethodInfo FindAsset = typeof(Resources).GetMethod(nameof(Resources.Find))!;

    /// <summary>The type of the elements of a list or array; null for any other type.</summary>
    public static Type? ElementOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GenericTypeArguments[0]
            : type.GetElementType();

    /// <summary>
    /// Whether a member of this type refers to an object of the template. An interface stands for a component that implements it.
    /// </summary>
    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type == typeof(Transform) || type.IsInterface || type.IsAssignableTo(typeof(Component));

    /// <summary>A reference to an object, its transform or its component of a type. Null if it has no such component.</summary>
    public static ValueSource? Reference(ObjectPlan plan, Type type)
    {
        if (type == typeof(SceneObject)) return copy => copy[plan.Index];
        if (type == typeof(Transform)) return copy => copy[plan.Index].Transform;

        var component = plan.Get(type);
        if (component is null) return null;
        return copy => component.In(copy);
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
        return Constant(PlainValues.Parse(text, type));
    }

    private static ValueSource RequiredReference(ObjectPlan plan, Type type) =>
        Reference(plan, type) ?? throw new FormatException($"'{plan.Name}' has no {type.Name}");

    // The elements are separated by commas or, if they aren't vectors, by blanks. "path/*" stands for all children of an object.
    private IEnumerable<ValueSource> ReadElements(string text, Type element)
    {
        var parts = text.Contains(',') || PlainValues.IsMadeOfNumbers(element)
            ? text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            : PlainValues.Words(text);
        foreach (var part in parts)
        {
            if (IsReference(element) && part.EndsWith("/*", StringComparison.Ordinal))
            {
                foreach (var child in scope.Find(part[..^2]).Children) yield return RequiredReference(child, element);
            }
            else
            {
                yield return Read(part, element);
            }
        }
    }

    private ValueSource ReadText(string text)
    {
        if (!text.StartsWith(LanguageKeyMark, StringComparison.Ordinal)) return Constant(text.Replace("\\n", "\n"));

        // The key is looked up for every copy, since the language table may have been loaded anew.
        var key = text[LanguageKeyMark.Length..];
        return _ =>
        {
            // Only some tests have no language.
            if (Template.Language is not { } language) return key;
            return language(key) ?? Missing($"there is no text '{key}'", key);
        };
    }

    // A template lives longer than its screens. So it doesn't keep its assets. If nobody else has kept an asset, it is loaded
    // again.
    private ValueSource ReadAsset(string path, Type type)
    {
        var find = FindAsset.MakeGenericMethod(type).CreateDelegate<Func<string, Asset?>>();
        var known = new WeakReference<Asset?>(null);
        return _ =>
        {
            if (known.TryGetTarget(out var asset) && asset != null) return asset;

            asset = find(path);
            known.SetTarget(asset);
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
