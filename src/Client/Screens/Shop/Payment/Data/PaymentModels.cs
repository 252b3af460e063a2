/*
 * Groups a payment's device, price and receipt fields into one record, compared by value.
 */
namespace Yorunami.Client;

[Unused("The store tells of a purchase with its receipt")]
public sealed record PaymentModels(
    int platform, string Device_ID, string UUID, string currency, float price,
    string signed_data, string signature, string receipt);
