namespace Yorunami.Client;

/// <summary>Loads a template from a bundle file and makes an object of it, which has to stay when the file is closed.</summary>
public sealed class AssetBundleTest : Component
{
    public static string BundleFile => Device.ProfileFolder + "/StreamingAssets/csv_android.assetbundle";

    public static string TemplateName => "assets/resources/test/testa" + Template.Extension;

    public void Export() => ExportItem(nameof(Export));

    public void ExportP() => ExportItem(nameof(ExportP));

    /// <param name="name">Not used.</param>
    public void ExportItem(string name)
    {
        EngineLog.Info("実行中");
        if (Bundle.Open(BundleFile) is not { } bundle) return;

        EngineLog.Error(bundle.Load<Template>(TemplateName)?.Copy(Owner).ToString() ?? "null");
        bundle.Close(withAssets: false);
    }
}
