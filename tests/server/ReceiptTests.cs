/*
 * Submits practice receipts for two players of one server and reads back the payments that wait
 * for them. A receipt has to pay once, to the first player who brings it, and only for the product
 * that it names.
 */
namespace Tuppets.Server.Tests;

public sealed class ReceiptTests(RunningServer server) : IClassFixture<RunningServer>
{
    private const string Transaction = "0123456789abcdef01234567";

    [Fact]
    public void A_receipt_counts_once_for_one_player_and_only_for_what_it_names()
    {
        using var buyer = server.LogIn();
        using var other = server.LogIn();
        // The product is what the client claims, and named is what the receipt says. Sled against
        // pouch must fail, and so must moon, although both agree there.
        static bool Submit(GameClient client, string product, string named) =>
            (bool)client.Call("Payment", "submitReceipt", product, Transaction, $"practice:{named}:{Transaction}");
        static int[] Waiting(GameClient client) =>
            [.. client.Command(new { command_name = "updateParkSimulation", absent_seconds = 0 })!["pending_payments"]!.Select(payment => (int)payment["amount"]!)];

        Assert.False(Submit(buyer, "sled", "pouch"));
        Assert.False(Submit(buyer, "moon", "moon"));
        Assert.Empty(Waiting(buyer));

        Assert.True(Submit(buyer, "pouch", "pouch"));
        // Sending it again is answered with success but pays nothing more: one payment of 50 waits
        // below, not two.
        Assert.True(Submit(buyer, "pouch", "pouch"));
        Assert.False(Submit(other, "pouch", "pouch"));
        Assert.Equal([50], Waiting(buyer));
        Assert.Empty(Waiting(other));
        Assert.Equal(192, (int)buyer.Command(new { command_name = "getNotifications" })!.Single()["type"]!);
    }
}
