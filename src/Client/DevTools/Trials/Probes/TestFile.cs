namespace Yorunami.Client;

/// <summary>Hands a text of the scene to whoever asks.</summary>
public sealed class TestFile : Component
{
    private static readonly PerHost<TestFile?> Latest = new();

    public TextAsset? battleData;

    public static TestFile? instance => Latest.Value;

    /// <summary>Empty while no scene has one.</summary>
    public static string GetBattleData() => instance?.battleData?.Text ?? "";

    protected override void OnCreated() => Latest.Value = this;
}
