namespace Yorunami.Client;

/// <summary>The registry through which a soft restart finds every singleton.</summary>
public static class SingleClassManager
{
    private static readonly PerHost<List<ISingleClass>> Living = new(() => []);

    private static List<ISingleClass> listObject => Living.Value;

    public static void AddSingleClass(ISingleClass single) => listObject.Add(single);

    public static void RemoveSingleClass(ISingleClass single) => listObject.Remove(single);

    /// <summary>Oldest first, including those that the destruction of another brings to life.</summary>
    public static void DestroyAll()
    {
        while (listObject is [var oldest, ..]) oldest.Destroy();
    }
}
