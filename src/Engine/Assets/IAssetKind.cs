namespace Yorunami.Engine;

/// <summary>An asset class that bundles can hold: the extension of its entries, and how one is read.</summary>
public interface IAssetKind<out TSelf> where TSelf : Asset
{
    static abstract string Extension { get; }

    /// <summary>May throw on bad data: the bundle logs that and gives none.</summary>
    static abstract TSelf Read(AssetSource source);
}
