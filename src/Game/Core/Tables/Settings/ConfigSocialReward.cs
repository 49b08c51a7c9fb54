using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>The pages of the game on other platforms; following one is rewarded once.</summary>
public sealed class ConfigSocialReward(TableText text)
    : VNConfigDataTable<int, ConfigSocialRewardRecord>(text, static row => new(row), static row => row.id);

public sealed class ConfigSocialRewardRecord(TableRow row)
{
    /// <summary>Also the bit that an account sets when it has claimed the reward.</summary>
    public readonly int id = row.Int();

    public readonly string icon = row.Text();
    public readonly string imageDecor = row.Text();
    public readonly string desc = row.Text();
    public readonly int gemReward = row.Int();
    public readonly string url = row.Text();

    public SocialType SocialType => (SocialType)(id + 1);
}
