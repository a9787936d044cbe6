using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>An opponent in a campaign.</summary>
public sealed class BotData
{
    /// <summary>The bot's user id. A game against this user belongs to the campaign.</summary>
    [JsonProperty("id")]
    public int Id { get; set; }

    [JsonProperty("avatarId")]
    public int AvatarId { get; set; }

    /// <summary>The translation key of the bot's name.</summary>
    [JsonProperty("nameTag")]
    public string NameTag { get; set; } = "";

    /// <summary>The name of the product that the player buys to play against the bot.</summary>
    [JsonProperty("rematchProduct")]
    public string RematchProduct { get; set; } = "";

    /// <summary>The products that the server gives a player who beats the bot.</summary>
    [JsonProperty("prizes")]
    public List<string> Prizes { get; set; } = [];

    /// <summary>The name of the product that contains the coins of the prize.</summary>
    [JsonProperty("coinPrize")]
    public string CoinPrize { get; set; } = "";

    /// <summary>The number of games that the player has finished against the bot.</summary>
    [JsonIgnore]
    public int Attempts { get; set; }

    [JsonIgnore]
    public bool Completed { get; set; }

    public override string ToString() =>
        $"        BotData | id: {Id} | NameTag: {NameTag} | Prizes: {string.Concat(Prizes.Select(static prize => $"{prize}, "))}"
        + $" | CoinPrize: {CoinPrize} | RematchProduct: {RematchProduct}";
}
