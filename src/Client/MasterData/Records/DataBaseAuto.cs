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
    public void DecodeAtt<T>(T target, TableReader row) where T : class => Bind(target, row, member => member.Alias);

    private void Bind(object target, TableReader row, Func<BoundMember, string?> headerOf)
    {
        foreach (var member in BoundMember.AllOf(target.GetType()))
        {
            string? header = headerOf(member);
            if (header is null || !row.HasColumn(header)) continue;

            // The reader also finds a column whose name has other capital letters. Here such a column doesn't count.
            if (row.Headers[row.Column(header)] != header) continue;

            try
            {
                member.SetObj(target, row[header]);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                // This type is that of the cell, which is always a text.
                string value = member.IsField ? $"  valueType=String  value={row[header]}" : "";
                string place = $"csvReadErr name={target.GetType().Name}   id={cacheKey}  filed={member.Name}{value}";
                throw row.Error($"{place}\n{error.Message}\n{error.StackTrace}", error);
            }
        }
    }
}
