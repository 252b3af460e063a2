using System.Reflection;
using Yorunami.Protocol;

namespace Yorunami.Client;

/// <summary>A record whose whole-number, text and flag members are filled from the columns that bear their names.</summary>
public class DataBaseAuto : MDataCache
{
    public int id { get; protected set; }

    public override void Decode(TableReader row)
    {
        cacheKey = row.Int(0);
        Decode(this, row);
    }

    public void Decode<T>(T target, TableReader row) where T : class => Bind(target, row, member => member.Name);

    public void DecodeAtt<T>(T target, TableReader row) where T : class =>
        Bind(target, row, member => member.GetCustomAttribute<AttName>()?.FiledName);

    private void Bind(object target, TableReader row, Func<MemberInfo, string?> headerOf)
    {
        foreach (var member in target.GetType().GetMembers(BindingFlags.Public | BindingFlags.Instance))
        {
            if (member is not (FieldInfo or PropertyInfo { CanWrite: true }) || headerOf(member) is not { } header)
                continue;
            if (!row.HasColumn(header) || row.Headers[row.Column(header)] != header)
                continue;
            try
            {
                SetObj(member, target, row[header]);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                string value = member is FieldInfo ? $"  valueType={nameof(String)}  value={row[header]}" : "";
                string place = $"csvReadErr name={target.GetType().Name}   id={cacheKey}  filed={member.Name}{value}";
                throw row.Error($"{place}\n{error.Message}\n{error.StackTrace}", error);
            }
        }
    }

    private static void SetObj(MemberInfo member, object target, string cell)
    {
        switch (member)
        {
            case FieldInfo field when ValueOf(field.FieldType, cell) is { } value:
                field.SetValue(target, value);
                break;
            case PropertyInfo property when ValueOf(property.PropertyType, cell) is { } value:
                property.SetValue(target, value);
                break;
        }
    }

    private static object? ValueOf(Type type, string cell) =>
        type == typeof(int) ? formatInt(cell)
        : type == typeof(string) ? cell
        : type == typeof(bool) ? cell == "1"
        : null;
}
