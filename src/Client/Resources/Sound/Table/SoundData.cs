namespace Yorunami.Client;

/// <summary>One cue: the clips that may sound for it and the rules that it plays by.</summary>
/// <param name="SoundName">Clip names, of which one is chosen by chance at each start.</param>
/// <param name="DefaultVolume">Stands for the layer's volume while the player has stored none.</param>
/// <param name="TargetLayer">Only the first counts, for <see cref="PlayVariationMulti.QUIT_SELECTED"/>.</param>
/// <param name="VolumeReductionRate">The cue's factor on the layer's volume.</param>
public readonly record struct SoundData(
    int ID,
    string Name,
    List<string> SoundName,
    PlayVariationSingle PlayModeSingle,
    PlayVariationMulti PlayModeMulti,
    float DefaultVolume,
    SoundType MyLayer,
    List<SoundType> TargetLayer,
    float VolumeReductionRate,
    bool Loop)
{
    private const int NoRow = 0;

    /// <summary>All else steps back for it.</summary>
    public bool IsVoice => ID == NoRow || MyLayer == SoundType.VOICE;

    /// <summary>Units' voices need no row; they play among the effects.</summary>
    public static SoundData OfUnitVoice(string clip) =>
        new(NoRow, clip, [clip], PlayVariationSingle.QUIT_AND_START, PlayVariationMulti.NONE, 1, SoundType.SE, [0], 1, Loop: false);
}
