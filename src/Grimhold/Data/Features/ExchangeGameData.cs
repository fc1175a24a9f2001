namespace Grimhold;

public enum ExchangeType { Coins, Cash, ResearchPoints, Scrap, Token }

/// <summary>The amounts of each money that gems buy.</summary>
[DataFile("ExchangeGame")]
public class ExchangeGameData
{
    public List<Block> listExchange = [];

    public class Block
    {
        public ExchangeType exchangeType;
        public List<long> exchangeAmount = [];
        /// <summary>The prices of the amounts, in gems.</summary>
        public List<long> exchangeCahs = [];
    }
}
