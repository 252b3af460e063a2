/*
 * Feeds short texts to TableReader and checks the rows, the line named by a TableException and the
 * conversion of single cells. The first line that is neither blank nor a comment names the
 * columns. Read then moves from row to row, and the cell methods work on the current one.
 */
namespace Yorunami.Client.Tests;

public sealed class TableReaderTests
{
    /// <summary>
    /// Unquoted cells lose spaces and tabs at their ends but keep the wide space, and quoted cells
    /// keep everything. A # after other cells is plain text.
    /// </summary>
    [Theory]
    [InlineData("a,b\n 1 ,\t2\t", "1|2")]
    [InlineData("a,b\n\" 1\",\"x,\"\"y\"\"\nz\"", " 1|x,\"y\"\nz")]
    [InlineData("\uFEFF# a \"note, first\r\na,b\r\n\r\n1,2\r\n# it's \"odd\r\n3,#4\r\n# the end", "1|2;3|#4")]
    [InlineData("a,b\n,\n1,", "|;1|")]
    [InlineData("a,b\n　1,2", "　1|2")]
    [InlineData("a,b", "")]
    public void ReadsRows(string text, string expected)
    {
        using var row = new TableReader(text);
        var rows = new List<string>();
        while (row.Read()) rows.Add($"{row["A"]}|{row[1]}");
        Assert.Equal(expected, string.Join(';', rows));
    }

    [Theory]
    [InlineData("a,b\n1,2\n# note\n\n3", 5, "1 cells")]
    [InlineData("a,b\n1,2,3", 2, "3 cells")]
    [InlineData("id,ID\n1,2", 1, "CSV Repeat Column :ID")]
    [InlineData("a,b\n\"x\ny\",1\nz,2147483648", 4, "column 1 (b) holds \"2147483648\"")]
    [InlineData("a, \n1,", 2, "Column1")]
    public void NamesTheLineOfAFault(string text, int line, string problem)
    {
        var error = Assert.Throws<TableException>(() =>
        {
            // The reader is built inside the lambda so that a fault in the header is caught too.
            using var row = new TableReader(text);
            while (row.Read()) row.Int(1);
        });
        Assert.Equal(line, error.Line);
        Assert.Contains(problem, error.Problem);
    }

    [Fact]
    public void CommentsAndQuotesMayLieAnywhereInALongText()
    {
        const string Piece = "# it's, \"odd\r\n\r\n 12 ,\" x\n#y\"\r\n";
        // Each round moves the text by one character, so that other characters of the piece meet
        // any fixed buffer boundary.
        for (int shift = 0; shift < Piece.Length; shift++)
        {
            using var row = new TableReader($"a,b{new string(' ', shift)}\n{string.Concat(Enumerable.Repeat(Piece, 400))}");
            int rows = 0;
            while (row.Read())
            {
                Assert.Equal(("12", " x\n#y"), (row[0], row[1]));
                rows++;
            }

            Assert.Equal(400, rows);
        }
    }

    [Fact]
    public void CellRulesTellEmptyFromWrong()
    {
        using var row = new TableReader("a,b,c,d,e,f\n,01,\"3,,5\",\"k^v^w,l^\",attack,\"k^1,k^2\"");
        row.Read();
        Assert.Equal((0, false, default(DateTime)), (row.OptionalInt(0), row.OptionalNumberFlag(0), row.Date(0)));
        // 01 is true as a number but not as a text.
        Assert.Equal((false, true), (row.TextFlag(1), row.NumberFlag(1)));
        Assert.Equal(["3", "", "5"], row.List(2));
        // Pieces after the second are ignored, so k^v^w gives v.
        Assert.Equal(new Dictionary<string, string> { ["k"] = "v", ["l"] = "" }, row.Pairs(3));
        Assert.Empty(row.Pairs(0));
        // Here attack differs in case from the member's name, column 5 repeats the key k, and
        // index 6 lies past the last column.
        Action[] broken =
        [
            () => row.Int(0), () => row.Float(0), () => row.NumberFlag(0), () => row.OptionalInt(4), () => row.Date(4),
            () => row.Member<EEventEffectType>(4), () => row.Pairs(4), () => row.Pairs(5), () => row.Triple(1), () => row.Int(6),
        ];
        Assert.All(broken, read => Assert.Throws<TableException>(read));
    }
}
