namespace Yorunami.Client;

/// <summary>
/// A unit's voice in battle. If there are several takes, chance chooses one, but not with a random generator of the battle.
/// The battle must use the same random numbers whether it is displayed or not.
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
            // The table names each voice by its folder and file, such as "minamo/death".
            speaker = voices.deadVoice.Split('/')[0];
            shouts = voices.shoutVoice.Split('|');
            flinches = [$"{speaker}/hit", $"{speaker}/hit-2"];
            death = voices.deadVoice;
            return;
        }

        // The enemy table names no voices. A boss's voice is named like the sound of its skills. The voice of any other enemy is
        // named like the enemy's drawing.
        var cue = unit.skills.Select(skill => skill?.sound).FirstOrDefault(sound => sound?.EndsWith(SkillCueEnding) == true);
        speaker = cue?[..^SkillCueEnding.Length] ?? unit.imageResourceName.Split('-')[0];
        shouts = [$"{speaker}/shout", $"{speaker}/shout-2"];
        flinches = [$"{speaker}/hit"];
        death = $"{speaker}/death";
    }

    public void Shout() => Say(shouts);

    public void Flinch() => Say(flinches);

    public void Die()
    {
        // All units of the game have this voice, but a table may write "0" for none.
        if (death is "" or "0") EffectSounds.GetInstance().Play(BattleSounds.Elimination);
        else Say(death);
    }

    public void Cheer() => Say($"{speaker}/win");

    private static void Say(params string[] takes) =>
        SoundControll.GetInstance().PlayerUnitSound(takes[Random.Shared.Next(takes.Length)]);
}
