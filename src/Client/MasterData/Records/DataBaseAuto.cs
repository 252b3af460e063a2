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

    public void DecodeAtt<T>(T target, TableReader row) where T : class => Bind(target, row, member => member.Alias);

    private void Bind(object target, TableReader row, Func<BoundMember, string?> headerOf)
    {
        foreach (var member in BoundMember.AllOf(target.GetType()))
        {
            if (headerOf(member) is not { } header || !row.HasColumn(header) || row.Headers[row.Column(header)] != header)
                continue;
            try
            {
                member.SetObj(target, row[header]);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                string value = member.IsField ? $"  valueType={nameof(String)}  value={row[header]}" : "";
                string place = $"csvReadErr name={target.GetType().Name}   id={cacheKey}  filed={member.Name}{value}";
                throw row.Error($"{place}\n{error.Message}\n{error.StackTrace}", error);
            }
        }
    }
}
