namespace Yorunami.Server;

/// <summary>A townsperson's private line to the person who is the subject; the note is its topic.</summary>
[Stored("pvp-remark")]
internal sealed class ClubRemark : Deed
{
    public override void Run(Appointment appointment)
    {
    }
}
