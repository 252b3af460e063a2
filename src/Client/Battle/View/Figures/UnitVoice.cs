namespace Yorunami.Client;

/// <summary>
/// What a unit says in battle. Which take is heard is left to plain chance: the battle's own generator must not depend on
/// whether the battle is seen.
/// </summary>
internal sealed class UnitVoice
{
    private const string SkillCueEnding = "-skill";

    private readonly string speaker;
    private readonly string[] shouts, flinches;
    private readonly string death;

    public UnitVoice(UserUnitData unit)
    {
        if (unit.mUnitData is { } hero && MasterDataManage.GetMasterData<MUnitBase>(hero.mUnitBaseId) is { } voices)
        {
            speaker = voices.deadVoice.Split('/')[0];
            (shouts, death) = (voices.shoutVoice.Split('|'), voices.deadVoice);
            flinches = [$"{speaker}/hit", $"{speaker}/hit-2"];
            return;
        }

        // The enemy table names no voices. A boss is known by the cue of its skills, the others by their drawing.
        var cue = unit.skills.Select(skill => skill?.sound).FirstOrDefault(sound => sound?.EndsWith(SkillCueEnding) == true);
        speaker = cue?[..^SkillCueEnding.Length] ?? unit.imageResourceName.Split('-')[0];
        (shouts, flinches, death) = ([$"{speaker}/shout", $"{speaker}/shout-2"], [$"{speaker}/hit"], $"{speaker}/death");
    }

    public void Shout() => Say(shouts);

    public void Flinch() => Say(flinches);

    public void Sigh()
    {
        if (death is "" or "0") EffectSounds.GetInstance().Play(BattleSounds.Elimination);
        else Say(death);
    }

    public void Cheer() => Say($"{speaker}/win");

    private static void Say(params string[] takes) =>
        SoundControll.GetInstance().PlayerUnitSound(takes[Random.Shared.Next(takes.Length)]);
}
