using System.Text.Json;

namespace Yorunami.Server;

/// <summary>
/// The part of a command that the server reads: which units act, and whose they are. A client sends a command when it has its
/// turn in a live match. Only the clients know whether the units can still act.
/// </summary>
/// <param name="PlayerId">The id of the player whom the client names as the owner of the units.</param>
/// <param name="Attacker">The ids of the units that act. The client's command calls this list "attacker".</param>
internal sealed record CommandHead(int PlayerId, List<int> Attacker)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,

        // If a property came twice, clients might read the other one than the server has checked.
        AllowDuplicateProperties = false,
    };

    /// <summary>Returns null if the command can't be read or names no units.</summary>
    public static CommandHead? Read(string command)
    {
        try
        {
            var head = JsonSerializer.Deserialize<CommandHead>(command, Options);
            return head is { Attacker.Count: > 0 } ? head : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// Whether the sender may command these units: their own, those of a partner who has left, or units of both partners in a
    /// union skill.
    /// </summary>
    public bool MayComeFrom(Participant sender, Participant? partner)
    {
        var owners = Attacker.ConvertAll(OwnerOf);
        if (owners.Contains(null)) return false;

        // In a union skill, it is enough that the sender may command one of the units.
        var mayCommandOne = owners.Exists(owner => owner == sender || owner!.Progress == Progress.Left);

        // Even for such a union skill, the client names only one owner, who may be either partner.
        var namesAnOwner = owners.Exists(owner => owner!.Id == PlayerId);
        return mayCommandOne && namesAnOwner;

        Participant? OwnerOf(int unit)
        {
            if (Owns(sender, unit)) return sender;

            return Owns(partner, unit) ? partner : null;
        }
    }

    private static bool Owns(Participant? who, int unitId) => who?.Entrant.UnitIds.Contains(unitId) == true;
}
