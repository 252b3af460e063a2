namespace Yorunami.Engine;

/// <summary>An asset class that can be read from a bundle.</summary>
public interface IAssetKind<out TSelf> where TSelf : Asset
{
    /// <summary>The extension of this kind's entries, with its dot.</summary>
    static abstract string Extension { get; }

    /// <summary>Reads the asset. It may throw on bad data, which the bundle logs.</summary>
    static abstract TSelf Read(AssetSource source);
}
