using Mono.Cecil.Cil;
using Yorunami.ServerRig;

namespace Yorunami.Content.Tests;

/// <summary>The fields that the server tells about a player are the same that the client reads.</summary>
public sealed class PlayerRecordLint : ContentLint
{
    // The fields that the client reads and this server never tells. Tickets come as items, and the others mean nothing here.
    private static readonly string[] NeverTold =
    [
        "deviceToken", "digEn", "digEnLastRecoveryTime", "expandedDiscGridTimes", "expandedUnitGridTimes", "fansArtistId",
        "gvgEn", "ticketBlack", "ticketBlue", "ticketGreen", "ticketPlatinum", "ticketRed", "ticketWhite",
    ];

    [Fact]
    public void EveryFieldThatIsToldIsReadAndEveryOneThatIsReadIsTold()
    {
        using var server = new TestServer();
        using var client = new BareClient(server);
        var account = server.Prepare(Prepared.Full);
        var login = client.LogIn(account.PlayerId, account.Code);
        var told = login.Player.AsObject().Select(field => field.Key).ToList();
        var read = WordsIn(nameof(PlayerData), "Decode").ToList();

        Report(
        [
            .. told.Except(read).Select(key => $"{key} is told, and PlayerData.Decode doesn't read it"),
            .. read.Except(told).Except(NeverTold).Select(key => $"PlayerData reads {key}, and no feature describes it"),
            .. NeverTold.Except(read).Concat(NeverTold.Intersect(told)).Select(key => $"{key} needs no exception"),
            .. login.Update.AsObject().Select(section => section.Key).Except(WordsIn(nameof(UpdateInfoManager), ".cctor"))
                .Select(key => $"the section {key} is told, and UpdateInfoManager doesn't read it"),
        ]);
    }

    // The texts that are written in a class's methods, as far as their names begin so.
    private static IEnumerable<string> WordsIn(string type, string methods) =>
        from method in CompiledCode.Client.Methods
        where method.DeclaringType.Name == type && method.Name.StartsWith(methods)
        from step in CompiledCode.StepsOf(method)
        where step.OpCode == OpCodes.Ldstr && step.Operand is not ""
        select (string)step.Operand;
}
