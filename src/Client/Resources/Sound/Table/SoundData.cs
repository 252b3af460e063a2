namespace Yorunami.Client;

/// <summary>A cue: a sound of the game, and what happens to other sounds when it is played.</summary>
/// <param name="SoundName">The names of its files. Each time one of them is chosen by chance.</param>
/// <param name="PlayModeSingle">What happens to playing sounds of the same type.</param>
/// <param name="PlayModeMulti">What happens to playing sounds of other types.</param>
/// <param name="DefaultVolume">The volume until the player has chosen one for this type of sound.</param>
/// <param name="TargetLayer">
/// The type of the other sounds that this cue ends, if its mode is <see cref="PlayVariationMulti.QUIT_SELECTED"/>. Only the first
/// entry counts.
/// </param>
/// <param name="VolumeReductionRate">A factor for the volume of this cue alone.</param>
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
    private const int IdOfUnitVoices = 0;

    /// <summary>While a voice speaks, all other sounds are softer.</summary>
    public bool IsVoice => ID == IdOfUnitVoices || MyLayer == SoundType.VOICE;

    public static SoundData OfUnitVoice(string clip) => new(
        IdOfUnitVoices,
        clip,
        [clip],
        PlayVariationSingle.QUIT_AND_START,
        PlayVariationMulti.NONE,
        DefaultVolume: 1,
        SoundType.SE, // So the voice is never louder than the player wants sound effects.
        TargetLayer: [],
        VolumeReductionRate: 1,
        Loop: false);
}
