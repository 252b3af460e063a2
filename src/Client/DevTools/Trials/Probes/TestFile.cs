namespace Yorunami.Client;

/// <summary>Hands a text of the scene to whoever asks.</summary>
public sealed class TestFile : Component
{
    public TextAsset? battleData;

    public static TestFile? instance { get; private set; }

    /// <summary>Empty while no scene has one.</summary>
    public static string GetBattleData() => instance?.battleData?.Text ?? "";

    protected override void OnCreated() => instance = this;
}
