namespace Yorunami.Client;

/// <summary>Lists all singletons, so that a soft restart can destroy them.</summary>
public static class SingleClassManager
{
    private static readonly PerHost<List<ISingleClass>> Living = new(() => []);

    private static List<ISingleClass> listObject => Living.Value;

    public static void AddSingleClass(ISingleClass single) => listObject.Add(single);

    public static void RemoveSingleClass(ISingleClass single) => listObject.Remove(single);

    /// <summary>
    /// Destroys all singletons, the oldest first. That includes those that are only made while another is destroyed.
    /// </summary>
    public static void DestroyAll()
    {
        while (listObject is [var oldest, ..]) oldest.Destroy();
    }
}
