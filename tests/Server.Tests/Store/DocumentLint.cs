namespace Yorunami.Server.Tests;

public sealed class DocumentLint
{
    /// <summary>Else no later game could do without the property: it would take today's saves for newer ones.</summary>
    [Fact]
    public void Each_property_that_is_stored_is_listed()
    {
        var missing = DocumentProperties.Stored.Except(DocumentProperties.Listed()).ToList();
        Assert.True(missing is [],
            "Add to src/Server/Store/Documents/document-properties.txt, from which nothing is ever removed:\n"
            + string.Join('\n', missing));
    }
}
