namespace Yorunami.Client;

/// <summary>A record whose members are filled from the columns with the same names: whole numbers, texts and flags.</summary>
public class DataBaseAuto : MDataCache
{
    public int id { get; protected set; }

    public override void Decode(TableReader row)
    {
        cacheKey = row.Int(0);
        Decode(this, row);
    }

    public void Decode<T>(T target, TableReader row) where T : class => Bind(target, row, member => member.Name);

    /// <summary>Fills each member of an object from the column that its <see cref="AttName"/> names.</summary>
    public void DecodeAtt<T>(T target, TableReader row) where T : class => Bind(target, row, member => member.AttColumn);

    private void Bind(object target, TableReader row, Func<BoundMember, string?> headerOf)
    {
        foreach (var member in BoundMember.AllOf(target.GetType()))
        {
            string? header = headerOf(member);
            if (header is null || !row.Headers.Contains(header)) continue;

            try
            {
                member.SetObj(target, row[header]);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                string cell = row[header];
                string value = member.IsField ? $"  valueType={cell.GetType().Name}  value={cell}" : "";
                string place = $"csvReadErr name={target.GetType().Name}   id={cacheKey}  filed={member.Name}{value}";
                throw row.Error($"{place}\n{error.Message}\n{error.StackTrace}", error);
            }
        }
    }
}
