namespace Yorunami.Client;

/// <summary>Makes a text file of the scene available to the code of other objects.</summary>
public sealed class TestFile : Component
{
    private static readonly PerHost<TestFile?> Latest = new();

    public TextAsset? battleData;

    public static TestFile? instance => Latest.Value;

    public static string GetBattleData() => instance?.battleData?.Text ?? "";

    protected override void OnCreated() => Latest.Value = this;
}
