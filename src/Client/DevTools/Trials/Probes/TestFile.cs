namespace Yorunami.Client;

/// <summary>Makes a text file of the scene available to the code of other objects.</summary>
public sealed class TestFile : Component
{
    private static readonly PerHost<TestFile?> Latest = new();

    public TextAsset? battleData;

    public static TestFile? instance => Latest.Value;

    /// <summary>The text of the scene's file, or "" if there is none.</summary>
    public static string GetBattleData() => instance?.battleData?.Text ?? "";

    protected override void OnCreated() => Latest.Value = this;
}
