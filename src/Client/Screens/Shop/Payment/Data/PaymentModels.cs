namespace Yorunami.Client;

/// <summary>What a store may tell about a payment.</summary>
public sealed record PaymentModels(
    int platform, string Device_ID, string UUID, string currency, float price,
    string signed_data, string signature, string receipt);
