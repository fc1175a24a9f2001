namespace Grimhold;

public enum ExchangeType { Coins, Cash, ResearchPoints, Scrap, Token }

/// <summary>What gems buy of each money.</summary>
[DataFile("ExchangeGame")]
public class ExchangeGameData
{
    public List<Block> listExchange = [];

    public class Block
    {
        public ExchangeType exchangeType;
        public List<long> exchangeAmount = [];
        /// <summary>Prices in gems.</summary>
        public List<long> exchangeCahs = [];
    }
}
